/*
 * Compares the numbers that menus and charts show with the rows of the lists behind them, over
 * HTTP against a running server. The functions named of… log in as one kind of user and return
 * pairs of a shown and a listed value under the figure's name. The pairs are merged into one
 * object, and disagreeing picks those whose halves differ. The first test does this before and
 * after work() has posted something of many kinds, and also checks that certain figures moved. The
 * second repeats it for officials who chose a town, its county and a county without data.
 */
import { expect, test } from 'vitest'
import { settings } from '#settings'
import { photograph } from '#tests/client'

// Whoever reads a figure and then opens the list behind it counts the same, before and after anything was done.

type Values = Record<string, string | number>
type Row = Record<string, unknown>
type Get = (path: string, query?: Values) => Promise<Row>

const DAY = 24 * 60 * 60 * 1000
/**
 * The Swedish locale writes dates like 2026-03-05, so comparing them as text puts them in order
 * and startsWith finds a day. The day is that of the test's own time zone.
 */
const date = (ago: number): string => new Date(Date.now() - ago * DAY).toLocaleDateString('sv')
/**
 * Worked out once on loading, so the passes before and after the work ask about the same days.
 */
const [TODAY, MONTH_AGO] = [date(0), date(30)]
const [year, month] = TODAY.split('-').map(Number) as [number, number]
/**
 * Lists spell their page size in different ways, so all three spellings are sent. The number must
 * exceed the length of every list, or a count would be that of one page.
 */
const EVERYTHING = { PageSize: 9999, pageSize: 9999, pagesize: 9999 }

/** Whoever asks is logged in, and has chosen an area at the top right, unless his own is meant. */
async function ask(account: string, area?: string) {
  const address = (path: string, values: Values) =>
    `${settings.directoryServer}/api/${path}?${new URLSearchParams(values as Record<string, string>)}`
  const login = await fetch(address('Users/GetLogin', { account, pwd: '123456' }))
  const { userid, token, area_id } = (await login.json()).result
  // The caller's query is spread last and can replace any default. Without a chosen area the one
  // from the login is sent.
  const get: Get = async (path, query) => {
    const reply = await fetch(address(path, { userid, token, param_areaid: area ?? area_id, ...EVERYTHING, ...query }))
    return reply.json()
  }
  return {
    who: { userid, token },
    get,
    async post(path: string, values: Values): Promise<void> {
      const body = new FormData()
      // The values come last, so a caller can replace the defaults, and numbers are turned into
      // text because a form holds only text and files.
      for (const [name, value] of Object.entries({ userid, token, upload_photo_count: 1, ...values }))
        body.append(name, String(value))
      body.append('1@1@1@1@1', await photograph(8, 8))
      // Replies give their outcome as status or result and their message as msg or message; both
      // forms are read. A body that is not JSON is taken as status 1. Anything but 1 with an empty
      // message fails the test, with the path as its label.
      const reply = await (await fetch(address(path, {}), { method: 'POST', body })).json().catch(() => ({ status: 1 }))
      expect([reply.status ?? reply.result, reply.msg ?? reply.message ?? ''], path).toEqual([1, ''])
    },
  }
}

/** The rows of a list, however its reply is built. */
async function rows(get: Get, path: string, query?: Values): Promise<Row[]> {
  const reply = await get(path, query)
  // Where a reply has no result field, the reply itself is searched for the rows.
  const { result = reply } = reply
  const { list, data, Counterpart, cz_list_detail, rows: some } = result as Record<string, Row[] | undefined>
  // The first known field that is present wins; when none is, the result must itself be the array.
  return list ?? data ?? Counterpart ?? cz_list_detail ?? some ?? (result as unknown as Row[])
}

/**
 * A missing field adds nothing. Text is converted first, so '5' and 5 add up to 10 and are not
 * joined.
 */
const sum = (some: Row[], field: string): number => some.reduce((total, row) => total + Number(row[field] ?? 0), 0)
/**
 * Works on dates with or without a time, since '2026-03-05 08:00' sorts after '2026-03-05'. There
 * is no upper bound, and the first day itself counts.
 */
const inMonth = (field: string) => (row: Row) => String(row[field]) >= MONTH_AGO
const ofToday = (field: string) => (row: Row) => String(row[field]).startsWith(TODAY)

/** How many rows there are of each name, or how much they come to; names without any are left out. */
function by(some: Row[], name: string, amount?: string): Values {
  // Rows of the towns A, B and A give { A: 2, B: 1 }. With an amount field the values of that
  // field are added up per name instead.
  const names = [...new Set(some.map(row => String(row[name])))].sort()
  return withoutZeros(
    names.map(one => {
      const own = some.filter(row => String(row[name]) === one)
      return [one, amount ? sum(own, amount) : own.length]
    }),
  )
}
/**
 * Pairs are sorted by name because isSame compares JSON text, in which the order of keys matters.
 * Zeros go because a chart may name a town with 0 where the list simply has no row for it.
 */
const withoutZeros = (pairs: [string, number][]): Values =>
  Object.fromEntries(pairs.filter(([, value]) => value).sort(([one], [other]) => (one < other ? -1 : 1)))
/**
 * Brings the name and value pairs of a chart into the same form as by() gives for a list, so that
 * the two can be compared directly.
 */
const drawn = (figures: unknown): Values =>
  withoutZeros((figures as { name: string; value: number }[]).map(({ name, value }) => [name, value]))

const BOOKS = 'Product Foodfeed Drugfeed Immunehead Zhenliao Xiaodu Whh'
  .split(' ')
  .map(name => `Kestrav/GetList${name}`)
/**
 * Joins the rows of nine record lists into one array, the seven in BOOKS plus purchases and
 * transfers. The last filter holds even for a list that pays no heed to startdate.
 */
const archive = async (get: Get, from: string): Promise<Row[]> =>
  (
    await Promise.all(
      [...BOOKS, 'Kestrav/GetPurchaseList', 'Kestrav/GetListZhuanshe'].map(path =>
        rows(get, path, { startdate: from }),
      ),
    )
  )
    .flat()
    .filter(row => String(row.date) >= from)

/** A figure is what the menu or chart shows, and what its list holds. */
type Figures = Record<string, [shown: unknown, listed: unknown]>

/** Pairs the figures of a counter with their lists: one that has none here is missing in the result. */
async function counted(counter: Row, lists: Record<string, Promise<Row[] | number>>): Promise<Figures> {
  // The names come from the counter, not from the lists. A counter field without a list here gets
  // undefined as its listed half, which equals no number, so disagreeing reports it. A new field
  // on the server therefore has to be given a list. Arrays count by length, while numbers are
  // taken as they are, which lets a caller pass sums too.
  const pairs = await Promise.all(
    Object.keys(counter).map(async name => {
      const listed = await lists[name]
      return [name, [Number(counter[name]), Array.isArray(listed) ? listed.length : listed]]
    }),
  )
  return Object.fromEntries(pairs)
}

async function ofFarmer(): Promise<Figures> {
  const { get } = await ask('met')
  // The same farm under the three names that the various routes use for it.
  const farm = { farm_guid: 'farm-01', farmid: 'farm-01', cp_guid: 'farm-01' }
  const list = (path: string, query?: Values) => rows(get, path, { ...farm, ...query })
  // Several lists can feed one figure: feed and drugs together make tourupin_count.
  const today = (...paths: string[]) =>
    Promise.all(paths.map(path => list(`Kestrav/GetList${path}`))).then(all => all.flat().filter(ofToday('date')))
  const declared = (audit_state: number | string) => list('Kestrav/GetShenbaoInfoList_1_2_4', { audit_state })
  // Two of the counters, mz_cnt and yfz_cnt, are compared with the details of the farm, as there
  // is no list to count for them.
  const herd = await get('Counterpart/GetCpInfo', farm)
  // Most figures go through counted; trade is paired by hand because its reply is the figure
  // itself and not an object of counters.
  return {
    ...(await counted(await get('Kestrav/GetMaincount', farm), {
      product_count: today('Product'),
      tourupin_count: today('Foodfeed', 'Drugfeed'),
      mianyi_count: today('Immunehead'),
      zhenliao_count: today('Zhenliao'),
      xiaodu_count: today('Xiaodu'),
      shengbao_count: declared('').then(all => all.filter(ofToday('create_time'))),
      cunlan: list('Kestrav/GetListColony').then(pens => sum(pens, 'cunlan_num')),
      mz_cnt: Promise.resolve(Number(herd.mz_cl)),
      yfz_cnt: Promise.resolve(Number(herd.yfz_cl)),
      unread_bulletin: list('Bulletin/GetBulletinList').then(all => all.filter(({ is_read }) => !is_read)),
    })),
    ...(await counted(await get('Kestrav/GetShenbaoCount', farm), {
      daishouli: declared(5),
      daijianyi: declared(0),
      daichuzheng: declared(1),
    })),
    trade: [
      await get('Base/GetTradeUnreadNum'),
      (await list('Bulletin/GetTradeInfoList')).filter(({ is_own }) => !is_own).length,
    ],
  }
}

async function ofOfficial(area?: string): Promise<Figures> {
  const { get } = await ask('mnt', area)
  const list = (path: string, query?: Values) => rows(get, path, query)
  const declared = (audit_state: number | string) => list('Shenbao/GetShenbaoInfoList', { audit_state })
  const slaughtered = (await list('TZRoupin/GetList')).filter(ofToday('input_time'))
  const tasks = (flag: string) => list('task/GetTaskList', { flag })
  const inspected = (await list('Counterpart/GetCpTaizhang')).filter(ofToday('check_date'))
  // Today's records serve two figures: three records from two farms make farm_num 2 and
  // farmdoc_num 3.
  const kept = await archive(get, TODAY)
  const immunised = (await get('AppYm/GetTodayData')).result as Row
  const farms = await list('Counterpart/GetCpList_v133', { filter: 'shenbao' })
  // Doses have no common list, so the ledger of each farm is fetched from today on and the
  // quantities are added up.
  const ledgers = await Promise.all(
    farms.map(({ cp_guid }) => list('AppYm/GetYmByCpguid', { cp_guid: String(cp_guid), begindate: TODAY })),
  )
  // The fields that end in _ym are added up whatever stands before the ending, so a further kind
  // of animal needs no change here.
  const doses = Object.keys(immunised).filter(field => field.endsWith('_ym'))
  return {
    ...(await counted(await get('task/gettotalcnt', { enterflag: 'shenbao' }), {
      wait_shenbao: list('Shenbao/GetShenbaoCallRecord', { enterflag: 'wait_shenbao' }),
      daishouli: declared(5),
      daijiancha: declared(0),
      daichuzheng: declared(1),
      daishenhe: declared(4),
      ashenhe: declared(44),
      today_shenbao: declared('today'),
      today_chuzheng: declared('today_chuzheng'),
      today_chuchang_cnt: Promise.resolve(slaughtered),
      today_chuchang_num: Promise.resolve(sum(slaughtered, 'enable_eat_num')),
    })),
    ...(await counted(await get('task/gettotalcnt', { enterflag: 'risk' }), {
      tobecnt: tasks('tobe'),
      doingcnt: tasks('doing'),
      todaycnt: list('Task/GetTaskList_finish', { flag: 'today', check_date: TODAY }),
      todaycnt_tb: Promise.resolve(inspected),
    })),
    ...(await counted(await get('Kestrav/GetFarmDocTodayData'), {
      farm_num: Promise.resolve(new Set(kept.map(({ farm_guid }) => farm_guid)).size),
      farmdoc_num: Promise.resolve(kept),
    })),
    immunised: [doses.reduce((all, field) => all + Number(immunised[field]), 0), sum(ledgers.flat(), 'ym_qty')],
  }
}

/** A slaughterhouse as its own people see it, or all of them as officials do. */
async function ofPlants(account: string, cp_guid: string, area?: string): Promise<Figures> {
  const { get } = await ask(account, area)
  const list = (path: string, query?: Values) => rows(get, path, { cp_guid, ...query })
  const entries = await list('TZJinchang/GetList')
  const enteredToday = entries.filter(ofToday('_input_time_f'))
  const inState = (status_code: number) => list('TZJinchang/GetList', { status_code })
  const slaughtered = (await list('TZRoupin/GetList')).filter(ofToday('input_time'))
  const tests = (app_menu: string) => list('QOV/GetListFZZW', { app_menu })
  // The leaving counters are expected to stay at 0, before and after the work.
  const nothingLeaves = Promise.resolve(0)
  const plants = await list('TZBase/GetCpTuzaichangList')
  // The shown stock is held against the sum of the stocks asked for plant by plant. An official
  // passes an empty cp_guid above, and the spread query gives each plant its own here.
  const stocks = await Promise.all(plants.map(plant => get('TZChart/GetJZC', { cp_guid: String(plant.cp_guid) })))
  // Some figures count rows and others add up animals: two entries of 30 and 20 today make
  // today_jinchang_cnt 2 and today_jinchang 50.
  const figures = await counted(await get('TZChart/GetMainCount', { cp_guid }), {
    cp_tuzai_cnt: Promise.resolve(plants),
    jinchang_dai: list('TZJinchang/GetListDai'),
    jinchang_confirm: inState(0),
    weijingwu_do: inState(1),
    jinchang_tuihui: inState(2),
    today_jinchang_cnt: Promise.resolve(enteredToday),
    today_jinchang: Promise.resolve(sum(enteredToday, '_amount')),
    chuchang_do: list('TZRoupin/GetList'),
    today_chuchang_cnt: nothingLeaves,
    today_chuchang: nothingLeaves,
    today_jzc_num1: Promise.resolve(sum(enteredToday, '_amount')),
    today_jzc_num2: Promise.resolve(sum(slaughtered, 'tuzai_num')),
    today_jzc_num3: Promise.resolve(sum(stocks, 'cunlan_num')),
    xiaodu_toaudit: list('TZZaiqian/GetListXiaodu', { app_menu: 'xiaodu_toaudit' }),
    ddd_sqdcs: list('QOV/GetListDDDSQ', { statestr: 'dcs' }),
    ddd_sqdzs: list('QOV/GetListDDDSQ', { statestr: 'dzs' }),
    fzzw_zijian_toaudit: tests('fzzw_zijian_toaudit'),
    fzzw_zijian_tofinish: tests('fzzw_zijian_tofinish'),
    fzzw_choujian_tofinish: tests('fzzw_choujian_tofinish'),
  })
  // The account goes in front of the name because this function runs for two accounts in one pass.
  // Without it the second set of pairs would replace the first when they are merged.
  return Object.fromEntries(Object.entries(figures).map(([name, pair]) => [`${account} ${name}`, pair]))
}

async function ofCheckpoint(area?: string): Promise<Figures> {
  const { get } = await ask('qov', area)
  const list = (path: string, query?: Values) => rows(get, path, query)
  const today = { onedate: 'today' }
  const all = (...lists: Promise<Row[]>[]) => Promise.all(lists).then(some => some.flat())
  // Used twice below: its length is the number of checks, and its distinct gljcz_name values are
  // the number of checkpoints that made them.
  const checked = await list('QOV/GetListFZZWGLFY', today)
  const [origin, slaughter] = ['qov/GetListFZZWCDJY', 'QOV/GetListFZZW']
  // These requests start once, and their promises serve both calls of counted below. The keys
  // double as the app_menu names sent to the server, so renaming one changes what is asked.
  const lists = {
    cp_tuzai_qov: list('TZBase/GetCpTuzaichangList'),
    cp_yangzhi: list('Counterpart/GetCpList_v133', { filter: 'shenbao' }),
    gljcz: list('QOV/GetGLJCZList'),
    glfy_dai: list('qov/GetListFZZWGLFYDai'),
    ddd_list: list('QOV/GetListDDD2'),
    fzzw_choujian_tofinish: list(slaughter, { app_menu: 'fzzw_choujian_tofinish' }),
    fzzw_choujian_tomonth: list(slaughter, { app_menu: 'fzzw_choujian_tomonth' }),
    cdjy_dycj_tofinish: list(origin, { app_menu: 'cdjy_dycj_tofinish' }),
    jccj_tofinish: list('QOV/GetListFZZWJCCJ', { app_menu: 'jccj_tofinish' }),
    today_cdjy_cnt: all(
      list(origin, { ...today, app_menu: 'cdjy_zzj_record' }),
      list(origin, { ...today, app_menu: 'cdjy_dycj_record' }),
    ),
    today_tuzai_cnt: all(
      list(slaughter, { ...today, app_menu: 'fzzw_zzj_record' }),
      list(slaughter, { ...today, app_menu: 'fzzw_choujian_record' }),
    ),
    today_other_cnt: all(list('QOV/GetListFZZWJCCJ', today), list('QOV/GetListFZZWCL', today)),
    today_gljcz_cnt: Promise.resolve(new Set(checked.map(({ gljcz_name }) => gljcz_name)).size),
    today_glfy_cnt: Promise.resolve(checked),
  }
  // The count of a tile arrives in msg, and counted turns it into a number.
  const tile = (app_menu: string) => get('QOV/getcountbyappmenu', { app_menu }).then(({ msg }) => [app_menu, msg])
  return {
    ...(await counted(await get('QOV/GetTodayData'), lists)),
    ...(await counted(Object.fromEntries(await Promise.all(Object.keys(lists).map(tile))), lists)),
  }
}

async function ofCharts(area?: string): Promise<Figures> {
  const { get } = await ask('mnt', area)
  const list = (path: string, query?: Values) => rows(get, path, query)
  // The routes name the period in three ways, so it is sent under all of them. It runs from 30
  // days ago to today, which is the span inMonth lets through.
  const period = {
    starttime: MONTH_AGO,
    start_date: MONTH_AGO,
    startdate: MONTH_AGO,
    endtime: TODAY,
    end_date: TODAY,
    enddate: TODAY,
  }
  const chart = async (path: string, query?: Values) => drawn(await get(path, { ...period, ...query }))
  // Adds up the values of an object whatever their names, so columns that are not numbers must be
  // taken out first.
  const total = (figures: Values): number => Object.values(figures).reduce<number>((all, one) => all + Number(one), 0)
  // This is the calendar month, unlike inMonth: on 2026-03-05 it begins on 1 March, while inMonth
  // begins on 3 February. Charts asked by year and month need this one, charts asked by period the
  // other.
  const thisMonth = (field: string) => (row: Row) => String(row[field]).startsWith(TODAY.slice(0, 7))

  const declared = await list('Shenbao/GetShenbaoInfoList')
  const certificates = (await list('Shenbao/GetCzList_0507', { cz_res: 1 })).filter(inMonth('cz_time'))
  const animals = (await get('Shenbao/GetShenbaoSumChart', period)) as Record<string, { name: string; value: number }[]>
  const table = (await get('Shenbao/GetShenbaoTableSumdata', period)) as unknown as Row[]

  // Inspection rows get their town by way of the farm's name. A name that is not in the farm list
  // gives undefined, which by() would count under that word.
  const towns = new Map((await list('Counterpart/GetCpList_v133')).map(({ cp_name, town }) => [cp_name, town]))
  const checks = (await list('Counterpart/GetCpTaizhang')).map(row => ({ ...row, town: towns.get(row.cp_name) }))
  // One inspection can have several inspectors: 'A,B' becomes two rows, so each of them is
  // credited with it.
  const inspectors = checks.flatMap(row =>
    String((row as Row).check_usernames)
      .split(',')
      .map(name => ({ name })),
  )
  const trend = (await get('Report/GetTaskTrend', { year, month })) as Record<string, unknown>
  const meat = (await list('TZRoupin/GetList')).filter(inMonth('input_time'))
  const slaughter = (await get('TZChart/GetCCPie', period)) as unknown as Row[]

  // The keys must match the column names in the schedule rows, because they are used below to read
  // those columns out of progress.
  const tasks = {
    tobecnt: by(await list('task/GetTaskList', { flag: 'tobe' }), 'town'),
    doingcnt: by(await list('task/GetTaskList', { flag: 'doing' }), 'town'),
    finishcnt: by(await list('Task/GetTaskList_finish'), 'town'),
  }
  const progress = (await get('Task/GetScheduleList')) as unknown as Row[]

  const records = await archive(get, MONTH_AGO)
  const sums = (await get('Kestrav/GetFarmdocSum', period)) as unknown as Row[]
  // Details are asked for town by town, with the towns taken from the summary. A town missing
  // there would make the sum of the details too small and show up as a difference.
  const ofTowns = (path: string) => Promise.all(sums.map(({ town }) => list(path, { ...period, town: String(town) })))
  const days = (await list('Kestrav/GetHistoryFarmdocData')).filter(inMonth('date'))
  const stock = (await get('Kestrav/GetCunlanSumList', { anm_pid: 1 })) as unknown as Row[]
  const pigFarms = await list('Counterpart/GetCpList_v133', { filter: 'shenbao', anm_type_id: 1 })
  // Stock is counted from the pens of each pig farm, independently of the summary it is compared
  // with.
  const pens = await Promise.all(
    pigFarms.map(({ cp_guid }) => list('Kestrav/GetListColony', { farm_guid: String(cp_guid) })),
  )

  const road = (await list('QOV/GetListFZZWGLFY')).filter(inMonth('input_time'))
  const byKind = (await get('QOV/GetGLFYByAnmtype', period)) as unknown as Row[]
  const loads = (await get('qov/GetCntByDWCPType', period)) as { dw: unknown; cp: unknown }
  const byCheckpoint = (await get('qov/GetCntByJCZ', period)) as unknown as Row[]
  const roadTrend = (await get('qov/GetCntWithMorD', { year, month, type: 0 })) as { ydata_list: number[][] }

  // Each entry pairs a chart with its list. Where names match, whole objects are compared; where a
  // chart groups by something the list is not grouped by here, only the totals are. The history by
  // day is compared without today's records.
  return {
    申请量: [await chart('Report/GetJYDistribute'), by(declared.filter(inMonth('create_time')), 'cz_town')],
    角色: [total(await chart('Shenbao/GetShenbaoRoleDistribute')), declared.filter(inMonth('create_time')).length],
    申报趋势: [
      total(await chart('Shenbao/GetShenbaoTrend', { year, month })),
      declared.filter(thisMonth('create_time')).length,
    ],
    产地检疫猪: [
      total(drawn(animals.pig)),
      sum(
        certificates.filter(one => one.anm_name === '猪'),
        'cz_cnt',
      ),
    ],
    产地检疫表: [
      table.reduce((all, { area_name, ...row }) => all + total(row as Values), 0),
      sum(certificates, 'cz_cnt'),
    ],
    屠宰检疫: [
      [sum(slaughter, 'cnt'), sum(slaughter, 'weight')],
      [meat.length, sum(meat, 'enable_eat_num')],
    ],
    检查量: [await chart('Report/GetJCDistribute'), by(checks.filter(inMonth('check_date')), 'town')],
    人员: [await chart('Report/GetFinishmanTop10'), by(inspectors, 'name')],
    任务趋势: [
      [total(drawn(trend.jc)), total(drawn(trend.jy))],
      [checks.filter(thisMonth('check_date')).length, declared.filter(thisMonth('create_time')).length],
    ],
    完成率: [
      await chart('Report/GetFinishTownTop10'),
      withoutZeros(
        progress.map(({ town, ...row }) => {
          // The finished tasks come from the list, not from the schedule row, so both sources are
          // tested at once.
          const finished = Number(tasks.finishcnt[String(town)] ?? 0)
          // With 1 to be done, 2 under way and 1 finished the share is 25. A row that adds up to 0
          // is divided by 1 instead, which gives 0 and not NaN, and withoutZeros then drops it.
          return [String(town), Math.round((100 * finished) / (total(row as Values) || 1))]
        }),
      ),
    ],
    未执行: [await chart('Task/GetTaskCntByTown', { task_status: 'tobe' }), tasks.tobecnt],
    任务进度: [Object.keys(tasks).map(state => by(progress, 'town', state)), Object.values(tasks)],
    养殖档案: [sum(sums, 'farmdoc_num'), records.length],
    养殖档案按户: [sum((await ofTowns('Kestrav/GetFarmdocSumDetail')).flat(), 'cnt'), records.length],
    养殖档案按日: [sum(days, 'farmdoc_num'), records.filter(({ date }) => date !== TODAY).length],
    申报按户: [
      sum((await ofTowns('Kestrav/GetSbSumDetail')).flat(), 'cnt'),
      declared.filter(inMonth('create_time')).length,
    ],
    存栏: [
      [sum(stock, 'farm_num'), sum(stock, 'cunlan')],
      [pigFarms.length, sum(pens.flat(), 'cunlan_num')],
    ],
    公路检疫: [by(byKind, 'anm_type_name', 'check_cnt'), by(road, 'anm_type_name')],
    检疫证类型: [total(await chart('qov/GetCntByJYType')), road.length],
    数量: [total(drawn(loads.dw)) + total(drawn(loads.cp)), sum(road, 'diaoyun_num')],
    各站: [
      withoutZeros(byCheckpoint.map(({ name, ...row }) => [String(name), total(row as Values)])),
      by(road, 'gljcz_name'),
    ],
    来源: [total(await chart('qov/GetCntByLYD', { hassn: 1, city_level: 1 })), road.length],
    公路趋势: [
      roadTrend.ydata_list.flat().reduce((all, one) => all + one, 0),
      road.filter(thisMonth('input_time')).length,
    ],
  }
}

/**
 * Without an area, each login's own area applies.
 */
const ofArea = async (area?: string): Promise<Figures> => ({
  ...(await ofOfficial(area)),
  ...(await ofPlants('mnt', '', area)),
  ...(await ofCheckpoint(area)),
  ...(await ofCharts(area)),
})

const all = async (): Promise<Figures> => ({
  ...(await ofFarmer()),
  ...(await ofPlants('tz', 'plant-01')),
  ...(await ofArea()),
})

const SIGNATURE = 'data:image/png;base64,AAAA'

/** Something of every kind that figures count. */
async function work(): Promise<void> {
  const [met, mnt, tz] = [await ask('met'), await ask('mnt'), await ask('tz')]
  const [vet, qov, ym] = [await ask('multi2'), await ask('qov'), await ask('ym')]
  const born = { birth_num: 0, import_num: 0, export_num: 0 }
  await met.post('Kestrav/PostAddProduct', {
    farm_guid: 'farm-01',
    colony_guid: 'farm-01-pen-1',
    date: TODAY,
    ...born,
    dead_num: 1,
    from_tbname: '母猪',
  })
  await met.post('Kestrav/PostAddShenbaoInfo_v173', { farm_guid: 'farm-01', zhonglei: '动物/猪/猪', num: 5 })

  const issue = (cert_no: number, shenbao_guid: string, cz_cnt_uinput: number) => {
    // The declarations travel as JSON text inside a form field, each with the number of animals
    // the certificate covers.
    const shenbao_ids = JSON.stringify([{ shenbao_guid, cz_cnt_uinput }])
    return mnt.post('Shenbao/PostAddChuzheng_v169', { cz_action: 1, cert_no, hege_type: '动物B类', shenbao_ids })
  }
  await issue(5101009998, 'shenbao-34', 103)
  // Only some of the animals that were declared.
  await issue(5101009999, 'shenbao-37', 20)
  // The comma lists run in parallel, one place per item, so they need equal length: the third of
  // the six items gets 0, the others 1. Array(6).join writes five separators, which makes six
  // empty remarks.
  await mnt.post('FileUpload/PostSubmitUcheck', {
    task_work_guid: 'task-1-1',
    item_ids: 's1,s2,s3,s4,s5,s6',
    res_ids: '1,1,0,1,1,1',
    score_vals: '0,0,0,0,0,8',
    remarks: Array(6).join('@_#_$'),
    cp_sign: SIGNATURE,
    check_sign1: SIGNATURE,
    check_sign2: 0,
  })

  const slaughter = { fromid: 'entry-03', tuzai_num: 5, enable_eat_num: 430.5, zjy_sign_base64: SIGNATURE }
  await tz.post('TZRoupin/PostRoupin', slaughter)
  const count = { cp_guid: 'plant-01', data_date: TODAY, real_cunlan_num: 7, reason: '转圈漏记' }
  await vet.post('TZChart/PostRealCunlan', count)
  // Taking a check away shows that the figures also follow when something is removed.
  await qov.post('QOV/PostDelFZZWGLFY', { id: 'road-check-1' })

  const { anmtype } = (await ym.get('AppYm/GetAllYm')) as { anmtype: { YmInfo: Row[] }[] }
  // Changes the first entry inside anmtype itself, so the whole tree is sent back below with just
  // these quantities filled in.
  Object.assign(anmtype[0]?.YmInfo[0] ?? {}, { anm_qty: 12, ym_qty: 13 })
  const holder = { cp_guid: 'farm-01', contactor: '张大山', del_file_ids: '', anm_type: anmtype }
  await ym.post('AppYm/SaveMY', { data: JSON.stringify({ ...ym.who, ...holder }) })
}

const disagreeing = (figures: Figures) =>
  Object.entries(figures).filter(([, [shown, listed]]) => !isSame(shown, listed))
/**
 * Compares the JSON text, so nested arrays and objects work, but the order of keys and elements
 * has to agree.
 */
const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other)

test('every figure of the menus and charts is that of its list, before and after a working day', async () => {
  const before = await all()
  expect(disagreeing(before)).toEqual([])
  await work()
  const after = await all()
  expect(disagreeing(after)).toEqual([])
  // Agreement alone would also hold if the work had changed nothing, so the figures that must have
  // moved are named. Others may change too, as arrayContaining asks only for these.
  const changed = Object.keys(after).filter(name => !isSame(before[name], after[name]))
  expect(changed).toEqual(
    expect.arrayContaining([
      ...['product_count', 'mz_cnt', 'shengbao_count', 'today_shenbao', 'daichuzheng', 'todaycnt', 'farmdoc_num'],
      ...['immunised', 'today_chuchang_num', 'mnt today_jzc_num3', 'today_glfy_cnt'],
      ...['申请量', '产地检疫猪', '屠宰检疫', '检查量', '任务进度', '养殖档案', '存栏', '公路检疫'],
    ]),
  )
})

const [TOWN, COUNTY, EMPTY_COUNTY] = ['102', '100', '200'].map(end => `00000000-0000-0000-0001-000000000${end}`)

test('an official who chooses a town sees its figures and lists, and none of the county in another one', async () => {
  const [town, county, empty] = [await ofArea(TOWN), await ofArea(COUNTY), await ofArea(EMPTY_COUNTY)]
  expect(disagreeing(town)).toEqual([])
  // A town that matches its own lists could still be showing the whole county; these figures have
  // to differ between the two.
  for (const figure of ['daishouli', 'tobecnt', 'farmdoc_num', 'cp_yangzhi', '申请量', '存栏', '公路检疫'])
    expect(isSame(town[figure], county[figure]), figure).toBe(false)
  // Any digit from 1 to 9 marks a figure as not empty: [0,0] is dropped, [10,10] stays.
  const left = Object.entries(empty).filter(([, pair]) => /[1-9]/.test(JSON.stringify(pair)))
  // What is on the road, and who is filed for it, belongs to no county.
  expect(left.map(([figure]) => figure)).toEqual(['glfy_dai', 'ddd_list'])
})
