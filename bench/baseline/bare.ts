/*
 * A page with Vue alone, where a tap sets `opened` and so adds the paragraph.
 */
import { createApp, h, ref } from 'vue'

createApp({
  setup() {
    const opened = ref(false)
    return () => [
      h('h1', 'A bare page'),
      h('button', { onClick: () => (opened.value = true) }, 'open'),
      opened.value && h('p', { 'data-route': 'next' }, 'The next page'),
    ]
  },
}).mount('#app')
