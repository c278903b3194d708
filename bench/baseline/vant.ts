/*
 * Mounts one fixed page with ten Vant components, each imported by name together with its own
 * style entry, so that it loads component code but none of the app's.
 */
import { Button, Cell, Field, Icon, NavBar, Search, Switch, Tab, Tabs, Tag } from 'vant'
import 'vant/es/button/style'
import 'vant/es/cell/style'
import 'vant/es/field/style'
import 'vant/es/icon/style'
import 'vant/es/nav-bar/style'
import 'vant/es/search/style'
import 'vant/es/switch/style'
import 'vant/es/tab/style'
import 'vant/es/tabs/style'
import 'vant/es/tag/style'
import { createApp, h } from 'vue'

// The model values are constants without update handlers, so no input is kept in this page.
createApp({
  render: () => [
    h(NavBar, { title: 'Ten components' }),
    h(Search, { modelValue: '' }),
    h(Tabs, { active: 0 }, () => h(Tab, { title: 'One' }, () => 'The first tab of a page with ten components')),
    h(Cell, { title: 'Cell', value: 'Value' }),
    h(Field, { label: 'Field', modelValue: 'Text' }),
    h(Switch, { modelValue: true }),
    h(Tag, () => 'Tag'),
    h(Icon, { name: 'star' }),
    h(Button, { type: 'primary' }, () => 'Button'),
  ],
}).mount('#app')
