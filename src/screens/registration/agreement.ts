/** The terms of use, section by section. The firm that runs the service answers for their wording. */
export const agreement = [
  {
    heading: '一、服务内容',
    text: '本平台为兽药生产、经营、诊疗和使用单位提供采购、入库、出库、订单和追溯记录服务，并按规定向监管部门报送相关数据。',
  },
  {
    heading: '二、账号',
    text: '账号仅限本单位使用。请妥善保管账号和密码，发现账号被他人使用时，请立即修改密码并联系服务电话。',
  },
  {
    heading: '三、信息真实',
    text: '您填写的单位信息、证照和业务记录应当真实、准确、完整。通过您的账号提交的记录视为本单位提交的记录。',
  },
  {
    heading: '四、信息使用',
    text: '平台为提供服务收集您的单位信息、联系方式、业务记录，以及拍照和签名时的位置，除法律法规要求和监管需要外，不向第三方提供。',
  },
  {
    heading: '五、协议变更',
    text: '协议内容变更后，平台会在您登录时提示。您不同意本协议的，不能使用本平台的服务。',
  },
]
