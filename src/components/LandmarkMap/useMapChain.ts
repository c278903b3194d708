/*
 * Turns the user's taps on a map page into steps of a behavior chain, and makes the references by
 * which the next page continues that chain. `enter` has to come first, because it starts or
 * restores the chain that later steps are pushed to. Taps go through `step`, which derives event
 * and component names from the variant, while `nodeOf` fills gaps in the content from the shown
 * landmark or the theme. `leave` ends the chain, and the flag `left` makes sure that this happens
 * once.
 */
import type { Id } from '@/api/records/common'
import type { HeaderTheme, Landmark, LandmarkContentLabel, LandmarkThemeMap } from '@/api/records/landmark'
import type { SpeciesChecklistBrief } from '@/api/records/species'
import type { Page } from '@/composables/usePage'
import { createBehaviorChains, type ChainRef } from '@/log/behaviorChain'
import type { MapVariant } from './variants'

/**
 * What a step is about. Fields may be left out: `nodeOf` fills them for the step's node, but the
 * content that is logged as extra fields stays as given.
 */
interface Content {
  contentId?: Id | null
  contentTitle?: string
  contentType?: string
}

interface Step {
  /** "theme" is logged as "theme_click" and "…ThemeClick". */
  action: string
  component: string
  title: string
  content: Content
  /** Fields that every page logs; without them a page other than the tab logs the content itself. */
  extra?: Record<string, unknown>
  /** Fields that the tab alone logs. */
  tabExtra?: Record<string, unknown>
}

/**
 * What is asked of the shown landmark; null while there is none. It is read through a function at
 * each step, so a step logs the landmark shown at that moment.
 */
type Shown = Pick<Landmark, 'id' | 'toponym'> | null

const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1)

/** Logs the user's journey through a map page step by step, and hands it to the next page. */
export function useMapChain(
  { pageInfo, chainRef }: Page,
  variant: MapVariant,
  shown: () => Shown,
  theme: () => LandmarkThemeMap | null,
) {
  const chainKey = `${variant.name}-map`
  const chains = createBehaviorChains(variant.isTab ? undefined : () => pageInfo)
  let left = false

  const placeOf = (componentName: string, componentTitle: string) => ({
    pageName: variant.pageName,
    url: pageInfo.url,
    componentName,
    componentTitle,
  })

  // Takes each field from the step first, then from the shown landmark, then from the theme where
  // the page has no theme bar. Null and empty values fall through as well. With no landmark shown
  // on the map of theme 9, a back click is thus logged with the id 9 and the theme's name.
  function nodeOf(component: string, title: string, content: Content) {
    const ownTheme = variant.hasThemeBar ? null : theme()
    return {
      ...placeOf(component, title),
      contentId: content.contentId || shown()?.id || ownTheme?.id || '',
      contentTitle: content.contentTitle || shown()?.toponym || ownTheme?.name || title,
      contentType: content.contentType || 'landmark',
    }
  }

  // On the tab, `extra` wins over `tabExtra` where both have a field. On other pages `extra`
  // replaces the content fields, so a step that gives it doesn't log its content there except in
  // `current`.
  function step({ action, component, title, content, extra, tabExtra }: Step): void {
    // With the event prefix "childExplore", "marker_click" gives "childExploreMarkerClick"; each
    // part between underscores gets a capital.
    const eventName = variant.event + action.split('_').map(capital).join('')
    chains.push(action, {
      chainKey,
      eventName,
      pageInfo: placeOf(`${variant.name}-${component}`, title),
      current: nodeOf(`${variant.name}-${component}`, title, content),
      extra: variant.isTab ? { ...tabExtra, ...extra } : (extra ?? { eventName, ...content }),
    })
  }

  const landmark = () => ({ landmarkId: shown()?.id || '', landmarkTitle: shown()?.toponym || '' })
  // Leaves the fields undefined when no landmark is shown, so that `nodeOf` can fall back, whereas
  // `landmark` gives empty strings.
  const landmarkContent = () => ({
    contentId: shown()?.id,
    contentTitle: shown()?.toponym,
    contentType: 'landmark',
  })

  /** Tells the next page the journey so far, and where the user left this page. */
  const refFor = (source: string, meta: Record<string, unknown> = {}): ChainRef | null =>
    chains.createRef(chainKey, {
      entrySource: `${variant.name}-${source}`,
      entryLandmarkId: shown()?.id || '',
      ...(variant.isTab && { entryLandmarkTitle: shown()?.toponym || '' }),
      ...meta,
    })

  /** Only the first exit is logged: a page that closes with "back" unloads afterwards. */
  function leave(exitType: 'back' | 'unload' | 'destroy'): void {
    if (left) return
    left = true
    const [component, title] = variant.exit
    chains.end({
      chainKey,
      exitEventName: `${variant.event}Exit`,
      pageInfo: placeOf(component, title),
      current: nodeOf(component, title, { contentType: 'page' }),
      extra: { exitType },
    })
  }

  return {
    leave,

    enter(contentId?: Id): void {
      const [component, title] = variant.enter
      const isTheme = !variant.hasThemeBar
      const entry = {
        ...placeOf(component, title),
        contentId,
        contentTitle: isTheme ? variant.pageName : title,
        contentType: isTheme ? 'theme-map' : 'page',
      }
      // `autoEnter` is off because the "enter" step is pushed below, with this page's own event
      // name.
      const options = { scene: chainKey, chainKey, pageInfo: placeOf(component, title), entry, autoEnter: false }
      // Without a chain id there is nothing to continue, so a new chain starts with this page as
      // its own source.
      if (chainRef?.chainId) chains.restore(chainRef, options)
      else chains.start({ ...options, source: entry })
      const eventName = `${variant.event}Enter`
      chains.push('enter', { chainKey, eventName, pageInfo: options.pageInfo, current: entry })
    },

    // The entry for all themes has the id null, which the tab logs as an empty `themeId`.
    theme({ id, simplifiedName }: HeaderTheme): void {
      step({
        action: 'theme_click',
        component: 'theme',
        title: '探索主题切换',
        content: { contentId: id, contentTitle: simplifiedName, contentType: 'theme' },
        tabExtra: { themeId: id || '', themeTitle: simplifiedName || '', actionType: 'theme-switch' },
      })
    },

    pick({ id, toponym }: Pick<Landmark, 'id' | 'toponym'>, moduleTitle: string, isTheme: boolean): void {
      step({
        action: 'recommend_landmark_click',
        component: variant.isTab ? 'recommend-landmark' : 'recommend',
        title: moduleTitle || variant.titles.picks,
        content: { contentId: id, contentTitle: toponym, contentType: 'landmark' },
        tabExtra: {
          landmarkId: id || '',
          landmarkTitle: toponym || '',
          recommendModuleTitle: moduleTitle,
          isThemeRecommend: isTheme ? '1' : '0',
        },
      })
    },

    // `isExpanded` is the state before the tap: an expanded strip logs "collapse" as its next
    // status.
    toggle(isExpanded: boolean, moduleTitle: string): void {
      step({
        action: 'recommend_toggle',
        component: 'recommend-toggle',
        title: variant.titles.toggle,
        content: { contentType: 'module' },
        extra: { nextStatus: isExpanded ? 'collapse' : 'expand' },
        tabExtra: { moduleTitle },
      })
    },

    marker(id: Id): void {
      step({
        action: 'marker_click',
        component: 'marker',
        title: '地图地标点击',
        content: { contentId: id, contentType: 'landmark' },
        tabExtra: { landmarkId: id || '' },
      })
    },

    // `isCollected` is the state before the tap, so true is logged as "cancel_collect".
    collect(isCollected: boolean): void {
      step({
        action: 'collect_click',
        component: 'collect',
        title: '地标收藏',
        content: landmarkContent(),
        extra: { actionType: isCollected ? 'cancel_collect' : 'collect' },
        tabExtra: landmark(),
      })
    },

    share(): ChainRef | null {
      step({
        action: 'share_click',
        component: 'share',
        title: '地标分享',
        content: landmarkContent(),
        tabExtra: landmark(),
      })
      // Made after the step is pushed, so that the journey handed on includes the share click. The
      // other methods that answer a reference keep the same order.
      return refFor('share')
    },

    detail(activeTab = '', label?: LandmarkContentLabel): ChainRef | null {
      step({
        action: 'detail_click',
        component: 'landmark-detail',
        title: activeTab || variant.titles.cover,
        content: { ...landmarkContent(), contentType: variant.isTab ? 'landmark-popup' : 'landmark' },
        tabExtra: { ...landmark(), activeTab },
      })
      // The label's id is handed on as a string, 3 as "3", and a missing label as empty strings.
      const tab = { activeTab, courseLabelId: String(label?.id ?? ''), courseLabelName: label?.name ?? '' }
      if (activeTab) return refFor('map', tab)
      // Without an active tab the tab page adds nothing, while other pages still hand on an empty
      // `activeTab`.
      return refFor('map', variant.isTab ? {} : { activeTab })
    },

    checklist({ id, name }: SpeciesChecklistBrief): ChainRef | null {
      step({
        action: 'species_list_click',
        component: 'species-list',
        title: '自然观察手册',
        content: { contentId: id, contentTitle: name, contentType: variant.isTab ? 'landmark-popup' : 'species-list' },
        tabExtra: { speciesListId: id || '', speciesListTitle: name || '' },
      })
      return refFor('species-list')
    },

    /** Only the tab hands its journey on to the search. */
    tool(type: string): ChainRef | null {
      step({
        action: 'toolbar_click',
        component: 'toolbar',
        title: variant.titles.tools,
        content: { contentId: type, contentTitle: type, contentType: 'toolbar' },
        tabExtra: { toolbarType: type },
      })
      // Bypasses `refFor`, so the reference names the toolbar as its source and carries no
      // landmark.
      const meta = { entrySource: 'explore-toolbar', toolbarType: type }
      return variant.isTab ? chains.createRef(chainKey, meta) : null
    },

    /** Answers false when the user has left the page already. */
    back(): boolean {
      if (left) return false
      // The click has to be pushed before `leave` ends the chain, so that "back_click" is logged
      // ahead of "exit".
      step({ action: 'back_click', component: 'back', title: '返回按钮', content: { contentType: 'module' } })
      leave('back')
      return true
    },
  }
}

export type MapChain = ReturnType<typeof useMapChain>
