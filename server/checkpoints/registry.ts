/*
 * Joins the checkpoints with town, village and keeper into site records, and answers their list,
 * their details and the upload of their pictures. The list goes through sitesHere, which keeps to
 * the chosen area, while details and upload search all sites by id. An upload replaces photo_list
 * on the stored record itself.
 */
import type { app_qov } from '#requests'
import { isChosen } from '../areas/chosen'
import { AREA, towns } from '../areas/county'
import { type Asked, answer, day, enveloped, lookup, picture, Refusal, stateOf } from '../core'
import { paged } from './paged'
import { changedPhotos } from './photos'
import { checkpoints } from './stops'

const SITES = [
  { town: towns[0], gonglu_name: 'G108国道', responsor: '关卡长', keeper: 'user-qov' },
  { town: towns[1], gonglu_name: 'S205省道', responsor: '南守路', keeper: 'user-qov' },
  { town: towns[2], gonglu_name: 'X012县道', responsor: '石守桥', keeper: 'user-other' },
]

/** What is on file about the checkpoints; each lies in the first village of its town. */
export const sites = stateOf(() =>
  checkpoints.map((checkpoint, place) => {
    // Entries repeat when there are more checkpoints than SITES: place 3 would take SITES[0]
    // again.
    const { town, ...site } = SITES[place % SITES.length] ?? {}
    const village = town?.children?.[0]
    return {
      ...checkpoint,
      ...site,
      town: town?.value,
      village: village?.value,
      gljcz_address: `${town?.text}${village?.text}`,
      gljcz_telno: `1380000520${place}`,
      unit_name: '青河县动物卫生监督所',
      area_fullname: '青林省安宁市青河县',
      emp_num: 6 - place,
      doc_sn: `JCZ00${place + 1}`,
      create_time: day(-400),
      config_can_gallery: Number(place === 0),
      photo_list: place === 1 ? [] : [picture('site-gate'), picture('site-office')],
    }
  }),
)

/**
 * A site without a town counts as lying in AREA.county.
 */
export const sitesHere = (asked: Asked) => sites(asked).filter(({ town = AREA.county }) => isChosen(asked, town))

answer({
  'GET /api/QOV/GetGLJCZList': lookup<typeof app_qov.GetGLJCZList>(asked => {
    const { value } = asked
    // A missing parameter reads as '', which is in each pair and part of every name, so an empty
    // filter lets all sites pass.
    const found = sitesHere(asked)
      .filter(({ town }) => ['', town].includes(value('filter_town')))
      .filter(({ village }) => ['', village].includes(value('filter_village')))
      .filter(({ gljcz_name }) => gljcz_name.includes(value('filter_keywords')))
      .map(site => ({ ...site, has_photo: Number(site.photo_list.length > 0) }))
    // The total is counted after filtering but before paging.
    return { ...paged(asked, found), totalCount: found.length }
  }),
  'GET /api/QOV/GetGLJCZModel': lookup<typeof app_qov.GetGLJCZModel>((asked, { userid }) => {
    const site = sites(asked).find(({ gljcz_guid }) => gljcz_guid === asked.value('gljcz_guid'))
    // An unknown id gives undefined, which goes out as null.
    return site && { ...site, priv_photo: Number(site.keeper === userid) }
  }),
  'POST /api/QOV/PostGLJCZPhoto': enveloped<typeof app_qov.PostGLJCZPhoto>((asked, { userid }) => {
    const site = sites(asked).find(({ gljcz_guid }) => gljcz_guid === asked.value('gljcz_guid'))
    // For an unknown id the keeper is undefined, so this one test refuses both a missing site and
    // somebody else's.
    if (site?.keeper !== userid) return new Refusal('站点不存在或无权修改！')
    const photos = changedPhotos(asked, site.photo_list)
    // Returning before the assignment leaves the stored pictures as they were.
    if (photos instanceof Refusal) return photos
    site.photo_list = photos
  }),
})
