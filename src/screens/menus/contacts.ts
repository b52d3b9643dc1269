import { common_main_filter, entry, menuScreen, retitle } from '#blocks/menu'
import { getState } from '#requests'

export default menuScreen({
  lists: [
    [
      entry('manager_info', '管理人员信息', tapped =>
        common_main_filter('glryxx_list_main', 'list_filter(glryxx)1', null, { data_town: getState().town })(tapped),
      ),
    ],
  ],
  load: retitle,
})
