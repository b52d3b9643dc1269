import type { View } from '#platform'
import { type Ask, alertOnSite, app_qov, LOGGED_OUT_SHORT, loadOrClose, lookup } from '#requests'

/** A stored check, for a view that has nothing to show without it. */
export const getDetail = (ask: Ask, view: Pick<View, 'close'>, fzzw_guid: string) =>
  ask(
    app_qov.getGLFYFZZW,
    [fzzw_guid],
    loadOrClose<app_qov.RoadCheck>(view, {
      offline: lookup.offline,
      failed: alertOnSite,
      relogin: LOGGED_OUT_SHORT,
      isRefusal: check => !check.fzzw_guid,
      refused: () => alertOnSite('此非洲猪瘟检测单不存在！'),
    }),
  )
