import { expect, type Locator, type Page } from 'playwright/test'

/** A phone with the built client, and what users do with it, in the words they read on the screen. */
export class Phone {
  /** What the client has thrown, and what the web server's policy has kept it from, at any of its starts. */
  readonly errors: string[] = []
  /** The view on top; those beneath it are still in the page. */
  readonly screen: Locator
  readonly list: Locator

  constructor(readonly page: Page) {
    this.screen = page.locator('.view:not([inert])')
    this.list = this.screen.getByRole('group', { name: '列表' })
    page.on('pageerror', ({ message }) => this.errors.push(message))
    page.on('console', line => {
      if (line.text().includes('Content Security Policy')) this.errors.push(line.text())
    })
  }

  field = (placeholder: string): Locator => this.screen.getByPlaceholder(placeholder, { exact: true })
  labelled = (label: string): Locator => this.screen.getByRole('textbox', { name: label })
  block = (heading: string): Locator => this.screen.getByRole('region', { name: heading })
  row = (text: string | RegExp): Locator => this.list.getByRole('button', { name: text })

  /** Taps buttons and entries of menus, one after the other. */
  async tap(...names: string[]): Promise<void> {
    for (const name of names) {
      const entry = this.page.getByRole('button').filter({ has: this.page.getByText(name, { exact: true }) })
      const button = this.page.getByRole('button', { name, exact: true })
      await button.or(entry).and(this.page.locator(':not([inert] *)')).click()
    }
  }

  /** Waits for a dialog that says this, and answers it. */
  async answer(text: string, button = '确定'): Promise<void> {
    const dialog = this.page.getByRole('alertdialog').filter({ hasText: text })
    await dialog.getByRole('button', { name: button, exact: true }).click()
  }

  /** Sends a form that asks whether to, and closes when the server has it. */
  async send(button = '提交'): Promise<void> {
    const form = await this.screen.elementHandle()
    await this.tap(button, '是')
    await expect.poll(() => form?.evaluate(view => view.isConnected), 'the form closes').toBe(false)
  }

  /** Chooses in a picker, from the first column to the last. */
  async pick(label: string, ...choices: string[]): Promise<void> {
    await this.screen.getByLabel(label).click()
    for (const name of choices) await this.page.getByRole('menuitemradio', { name, exact: true }).click()
  }

  /** Some blocks ask first where the picture is to come from. */
  async photograph(heading: string, source?: '拍照' | '从相册选择'): Promise<void> {
    const camera = this.page.waitForEvent('filechooser')
    await this.block(heading).getByRole('button', { name: '添加照片' }).click()
    if (source) await this.tap(source)
    await (await camera).setFiles('tests/code.png')
    await expect(this.block(heading).getByRole('button', { name: '查看照片1' })).toBeVisible()
  }

  async sign(): Promise<void> {
    await this.screen.getByText('点击签名').first().click()
    const pad = this.page.getByRole('img', { name: '签名区' })
    await pad.dragTo(pad, { sourcePosition: { x: 40, y: 40 }, targetPosition: { x: 200, y: 120 } })
    await this.tap('完成')
    await expect(pad).toBeHidden()
  }

  /** Opens the client for the first time, and waits until the phone has its own copy. */
  async install(): Promise<void> {
    await this.page.goto('/')
    await this.page.waitForFunction(() => navigator.serviceWorker.controller, null, { timeout: 0 })
  }

  async logIn(account: string): Promise<void> {
    await this.field('请输入账号').fill(account)
    await this.field('请输入密码').fill('123456')
    await this.tap('登录')
    await expect(this.page.getByRole('tab', { name: '首页' })).toBeVisible()
  }

  /** Presses the phone's back key until the home shows. */
  async goHome(): Promise<void> {
    const views = this.page.locator('.view')
    for (let open = await views.count(); open > 1; open--) {
      await this.page.goBack()
      await expect(views).toHaveCount(open - 1)
    }
  }

  /** The client starts anew after it. */
  async logOut(): Promise<void> {
    await this.page.getByRole('tab', { name: '设置' }).click()
    await this.tap('退出登录')
    await Promise.all([this.page.waitForEvent('load'), this.tap('退出')])
  }

  /** Reloads in the middle of a form with a draft; once the user has found it again, it is as it was. */
  async reloadAndResume(findForm: () => Promise<void>): Promise<void> {
    await expect.poll(() => this.entered()).not.toContain('no picture')
    const before = await this.entered()
    expect((await this.page.reload())?.fromServiceWorker()).toBe(true)
    await findForm()
    await expect.poll(() => this.entered()).toEqual(before)
  }

  /** Reloads in the middle of a form without a draft: the browser asks first, and who stays has lost nothing. */
  async reloadAndStay(): Promise<void> {
    await expect.poll(() => this.entered()).not.toContain('no picture')
    const before = await this.entered()
    const asked = this.page.waitForEvent('dialog')
    await this.page.evaluate(() => void setTimeout(() => location.reload()))
    const question = await asked
    expect(question.type()).toBe('beforeunload')
    await question.dismiss()
    expect(await this.entered()).toEqual(before)
  }

  /** The texts, choices and pictures of a form, without the time of day, which moves on. */
  private entered(): Promise<string[]> {
    return this.screen.locator('input, textarea, [aria-checked=true], img').evaluateAll(all =>
      all.map(one => {
        if (one instanceof HTMLImageElement) return one.naturalWidth ? `picture ${one.alt}` : 'no picture'
        if (!('value' in one)) return `chosen ${one.textContent}`
        return `${one.getAttribute('placeholder')}: ${String(one.value).replace(/[\d-]+ \d\d:[\d:]+/, '')}`
      }),
    )
  }

  /** The first photo there has really come from the server. */
  async seesPhotoIn(part: Locator): Promise<void> {
    const photo = part.getByRole('button', { name: '查看照片1' }).first().locator('img')
    await photo.scrollIntoViewIfNeeded()
    await expect.poll(() => photo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
  }

  /** Unfolds a part of a record. */
  async unfold(heading: string): Promise<Locator> {
    const head = this.block(heading).getByRole('button', { name: heading })
    if ((await head.getAttribute('aria-expanded')) !== 'true') await head.click()
    return this.block(heading)
  }
}
