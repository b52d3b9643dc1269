/*
 * Serves each article as a small web page under /help/ and its name. The paths are made from the
 * keys when the module loads, so a new entry in articles needs no further registration.
 */
import { answer } from '../core'

const articles: Record<string, [title: string, text: string]> = {
  terms: ['服务平台服务协议（示例）', '这里不是正式协议。正式协议由运营单位提供，其地址在构建时设置。'],
  declaration: ['检疫申报操作说明', '填写动物种类、数量、启运时间和到达地点，拍照后提交，由官方兽医受理。'],
  to_shouli: ['检疫待受理操作说明', '打开一条申报，核对内容后选择受理或不予受理。'],
  to_jianyi: ['检疫待检疫操作说明', '到现场查验动物和档案，填写检疫结果并签名。'],
  to_chuzheng: ['检疫待出证操作说明', '点击“选择”，勾选检疫合格的申报，加入出证清单后出证。'],
  met_colony: ['圈舍管理操作说明', '点击“添加”新增圈舍，存栏随生产记录自动变化。'],
  met_product: ['生产录入操作说明', '选择圈舍，填写当天的出生、调入、调出和死淘数量，提交后存栏随之变化。'],
  met_eartag: ['耳标管理操作说明', '耳标号由七位前缀和八位编号组成，一次最多录入一千五百个。'],
  met_shenbaoEdit: ['申报修改操作说明', '受理之前可以修改申报内容，修改后重新提交。'],
}

/**
 * Title and text become HTML as they stand. Each request builds a new Response, because a body can
 * be read only once.
 */
const page = (title: string, text: string): Response =>
  new Response(`<meta name="viewport" content="width=device-width"><h1>${title}</h1><p>${text}</p>`, {
    headers: { 'Content-Type': 'text/html; charset=utf-8' },
  })

/** Articles that explain the screens. */
answer(
  Object.fromEntries(Object.entries(articles).map(([name, article]) => [`GET /help/${name}`, () => page(...article)])),
)
