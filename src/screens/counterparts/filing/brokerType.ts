export const BROKER_TYPE = 19
export const BROKER = { cp_type_p: `26,${BROKER_TYPE}`, cp_type_name_p: '其它,动物经纪人' }
