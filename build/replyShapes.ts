import { resolve } from 'node:path'
import { API, type Checker, type Type, TypeFlags, type TypeReference, type UnionType } from 'typescript/sync'
import type { Plugin } from 'vite'
import { ANY, SAME, type Shape, TEXT } from '../src/requests/core/shape.ts'

const PROJECT = resolve(import.meta.dirname, '../tsconfig.json')

/** Tells each exported request row the shape of its reply, as the compiler reads it from the row's type. */
export function replyShapes(): Plugin {
  let compiler: { api: API; checker: Checker } | undefined
  const forget = (): void => {
    compiler?.api.close()
    compiler = undefined
  }
  return {
    name: 'reply-shapes',
    transform(code, id) {
      if (!/\/src\/requests\/.*(?<!\.test)\.ts$/.test(id)) return
      compiler ??= startCompiler()
      const shapes = shapesIn(compiler.checker, id).filter(([row]) =>
        new RegExp(`\\bconst ${row.split('.')[0]}\\b`).test(code),
      )
      const lines = shapes.map(([row, shape]) => `\n${row}.shape = ${JSON.stringify(shape)};`)
      return lines.length ? { code: code + lines.join(''), map: null } : undefined
    },
    // A type is also part of the rows of other files.
    handleHotUpdate({ file, server: { moduleGraph } }) {
      if (!file.includes('/src/requests/')) return
      forget()
      moduleGraph.invalidateAll()
    },
    buildEnd: forget,
  }
}

function startCompiler() {
  const api = new API()
  const [project] = api.createSnapshot({ openProjects: [PROJECT] }).getProjects()
  if (!project) throw new Error(`${PROJECT} can't be read`)
  return { api, checker: project.checker }
}

function shapesIn(checker: Checker, file: string): [row: string, shape: Shape][] {
  const module = checker.getSymbolOfSourceFile(file)
  const rows = (module ? checker.getExportsOfModule(module) : []).flatMap(exported =>
    rowsOf(checker, exported.name, checker.getTypeOfSymbol(exported)),
  )
  return rows.flatMap(([row, type]): [string, Shape][] => {
    const reply = replyOf(checker, type)
    const shape = reply ? shapeOf(checker, reply, []) : ANY
    return typeof shape === 'object' ? [[row, shape]] : []
  })
}

/** A row stands by itself, or with others of its kind in one object. */
function rowsOf(checker: Checker, name: string, type: Type): [row: string, type: Type][] {
  if (!(type.flags & TypeFlags.Object) || type.getSymbol()?.name !== '__object') return [[name, type]]
  const members = checker.getPropertiesOfType(type)
  return checker.getTypeOfSymbol(members).map((member, place) => [`${name}.${members[place]?.name}`, member])
}

/** The content that an operation hands back with code 1. */
function replyOf(checker: Checker, row: Type): Type | undefined {
  if (row.getSymbol()?.name !== 'Operation') return undefined
  const [, result] = checker.getTypeArguments(row as TypeReference)
  const contents = membersOf(result).map(member => checker.getTypeOfPropertyOfType(member, 'content'))
  return contents.find(content => content && !(content.flags & TypeFlags.String))
}

const membersOf = (type?: Type): readonly Type[] =>
  type && type.flags & TypeFlags.Union ? (type as UnionType).getTypes() : type ? [type] : []

const isNothing = ({ flags }: Type): boolean => !!(flags & (TypeFlags.Null | TypeFlags.Undefined))

/** What may be one thing or another is left as it comes. */
function shapeOf(checker: Checker, declared: Type, around: Type[]): Shape {
  const [type, other] = membersOf(declared).filter(member => !isNothing(member))
  if (!type || other) return ANY
  if (type.flags & TypeFlags.String) return type === declared ? TEXT : ANY
  if (!(type.flags & (TypeFlags.Object | TypeFlags.Intersection)) || checker.isTupleType(type)) return ANY
  if (checker.isArrayType(type)) {
    return [shapeOf(checker, checker.getTypeArguments(type as TypeReference)[0] as Type, around)]
  }
  if (around.includes(type)) return type === around.at(-1) ? SAME : ANY
  const fields = checker.getPropertiesOfType(type)
  return Object.fromEntries(
    checker.getTypeOfSymbol(fields).flatMap((field, place) => {
      const shape = shapeOf(checker, field, [...around, type])
      return shape === ANY ? [] : [[fields[place]?.name + (membersOf(field).some(isNothing) ? '?' : ''), shape]]
    }),
  )
}
