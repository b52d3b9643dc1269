/*
 * Adds to the shared registries of core when imported: the switch CZAREA, the photo slots for
 * 'cdjianyi', and the option lists 86 and 87 with testing methods and diseases.
 */
import { addOptions, addPhotoSlots, addSwitches } from '../core'

addSwitches({ CZAREA: 1 })

addPhotoSlots({
  cdjianyi: [
    { flag_id: 111, photo_name: '临栏检疫照片', is_must: 1, present_only: 1 },
    { flag_id: 112, photo_name: '养殖档案查验', is_must: 1, choose_item: '齐全/不齐全' },
    { flag_id: 113, photo_name: '耳标佩戴照片', kind: '猪' },
    { id: 42, flag_id: 114, photo_name: '瘦肉精检测', kind: '猪' },
  ],
})

addOptions({
  86: ['荧光PCR', '酶联免疫吸附试验', '胶体金试纸条', '虎红平板凝集试验'],
  87: ['非洲猪瘟', '口蹄疫', '小反刍兽疫', '布鲁氏菌病', '高致病性禽流感'],
})
