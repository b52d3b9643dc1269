import { once } from 'node:events'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { withoutSecrets } from '../../src/requests/core/log'
import { answerTo, Refusal } from './answers'
import { fileAt } from './files'
import { clashes } from './table'
import { type Arrival, type Asked, type Fault, type World, worldOf } from './world'

// Every file of every subject adds its answers as it is loaded.
import.meta.glob(['../*/**/*.ts', '!../core/**', '!**/*.test.ts'], { eager: true })
for (const clash of clashes) console.error(clash)

/** Answers a request whose address is /stand-in/WORLD/PATH. */
export async function serve(request: IncomingMessage, response: ServerResponse, isTested: boolean): Promise<void> {
  await reply(response, await respond(request, isTested).catch(failed))
}

/** As web servers send a file. Browsers then keep it for days, unless they are told to ask. */
const LONG_UNCHANGED = { 'Last-Modified': new Date(0).toUTCString() }

const failed = (reason: unknown): Response => {
  console.error(reason)
  return new Response(String(reason), { status: 500 })
}

async function respond(request: IncomingMessage, isTested: boolean): Promise<Response> {
  // An HTTPS proxy in front says by which address it was asked.
  const { host, 'x-forwarded-host': outside = host, 'x-forwarded-proto': scheme = 'http' } = request.headers
  const url = new URL(request.url ?? '', `${scheme}://${outside}`)
  const [, prefix, name = '', ...rest] = url.pathname.split('/')
  const path = `/${rest.join('/')}`
  const world = worldOf(name)
  if (faultAt(world, path)?.cut === 'request') {
    spend(faultAt(world, path))
    await once(request, 'data')
    request.destroy()
    return new Response()
  }
  const asked = await read(request, url, path, `${url.origin}/${prefix}/${name}`)
  const forTest = isTested && forTests[path]
  if (forTest) return Response.json(forTest(world, asked.value))
  const { method, values, files } = asked
  world.requests.push({ method, path, values: values.map(hideSecret), files })

  const fault = faultAt(world, path)
  spend(fault)
  if (fault?.held) await new Promise<void>(resolve => world.held.push(resolve))
  if (fault?.delay && !fault.cut) await passed(fault.delay)
  if (fault?.status) return new Response(fault.body ?? '', { status: fault.status })
  if (fault?.body !== undefined) return new Response(fault.body, { headers: LONG_UNCHANGED })

  // Some actions are addressed with two slashes, which servers read as one.
  const action = answerTo(`${method} ${path.replace('//', '/')}`)
  const result = await action?.({ ...asked, world })
  // What was asked for has happened all the same.
  if (fault?.cut) return new Response(brokenOff(fault.delay))
  if (!action) return fileAt({ ...asked, world }) ?? new Response(`no such action: ${method} ${path}`, { status: 404 })
  if (result instanceof Refusal) return Response.json({ status: -1, msg: result.message })
  return result instanceof Response ? result : Response.json(result ?? null)
}

/** What the tests do with a world, beside playing in it. */
const forTests: Record<string, (world: World, value: Asked['value']) => unknown> = {
  '/test/faults': ({ faults }, value) => faults.push(...(JSON.parse(value('faults')) as Fault[])),
  '/test/release': release,
  '/test/switches': ({ switches }, value) => Object.assign(switches, JSON.parse(value('switches'))),
  '/test/clashes': () => clashes,
  '/test/requests': ({ requests }) => requests,
}

const faultAt = ({ faults }: World, path: string): Fault | undefined =>
  faults.find(({ path: broken, times = 1 }) => broken === path && times > 0)

function spend(fault?: Fault): void {
  if (fault?.times) fault.times--
}

/** Lets go what is held back, and says how many answers that were. */
function release({ faults, held }: World): number {
  for (const fault of faults) fault.held = false
  return held.splice(0).map(letGo => letGo()).length
}

/** The server must be able to end meanwhile. */
const passed = (time: number): Promise<void> => new Promise(resolve => setTimeout(resolve, time).unref())

/** A reply that begins and never ends. */
const brokenOff = (delay = 100): ReadableStream =>
  new ReadableStream({
    async start(reply) {
      reply.enqueue(Buffer.from('{"status":'))
      await passed(delay)
      reply.error('broken off')
    },
  })

function hideSecret([name, value]: [string, string]): [string, string] {
  try {
    // A record stays whole, however long it is.
    if (value.startsWith('{')) return [name, JSON.stringify(withoutSecrets(JSON.parse(value)))]
  } catch {
    // It only began like one.
  }
  return Object.entries(withoutSecrets({ [name]: value }) as Record<string, string>)[0] ?? [name, value]
}

async function read(request: IncomingMessage, url: URL, path: string, base: string): Promise<Omit<Asked, 'world'>> {
  const chunks: Uint8Array[] = []
  for await (const chunk of request) chunks.push(chunk)
  const type = request.headers['content-type'] ?? ''
  const values = [...url.searchParams]
  const files: Arrival['files'] = []
  const contents = new Map<string, File>()
  if (chunks.length && type.includes('json')) {
    values.push(...Object.entries(JSON.parse(Buffer.concat(chunks).toString()) as Record<string, string>))
  } else if (chunks.length) {
    const form = await new Response(Buffer.concat(chunks), { headers: { 'Content-Type': type } }).formData()
    for (const [key, value] of form as unknown as Iterable<[string, string | File]>) {
      if (typeof value === 'string') values.push([key, value])
      else {
        files.push({ key, name: value.name, size: value.size })
        // Pictures of the same second may have the same key.
        contents.set(contents.has(key) ? contents.size + key : key, value)
      }
    }
  }
  const value = (wanted: string): string => values.find(([key]) => key === wanted)?.[1] ?? ''
  return { method: request.method ?? 'GET', path, base, values, files, contents, value }
}

async function reply(response: ServerResponse, { status, headers, body }: Response): Promise<void> {
  response.writeHead(status, Object.fromEntries(headers))
  try {
    for await (const part of body ?? []) response.write(part)
    response.end()
  } catch {
    response.destroy()
  }
}
