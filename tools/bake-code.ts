// Reads a file of code to find all texts that a part of a name can have: "1" or "2" for `isChosen ? 2 : 1`, all titles of a
// record for `TITLES[kind]`. It follows names within the file. A value from another file is a field, known only by its name.
import { type ESTree, parseSync } from 'vite'
import { filled, type Texts } from '../art/values'

type Node = ESTree.Node

/** a value from another file: `quality` for `vo.cfg?.quality` */
interface Field {
  readonly type: 'Field'
  readonly name: string
}
/** the expressions from which a value can come */
type Written = readonly (Node | Field)[]
/** a step into a value: a field of a record, a place in a list, or undefined for any of them */
type Step = string | number | undefined

/** the origin of a name's value: an expression, or an argument of a function */
interface Origin {
  readonly from: Node | { readonly called: string; readonly at: number }
  readonly path: readonly Step[]
}

type Sum = ESTree.BinaryExpression | ESTree.PrivateInExpression

const isNode = (value: unknown): value is Node => typeof value === 'object' && value !== null && 'type' in value
const isComparison = (node: Node): boolean =>
  (node.type === 'BinaryExpression' && /^(?:[=!]==?|[<>]=?)$/.test(node.operator)) ||
  (node.type === 'UnaryExpression' && node.operator === '!') ||
  (node.type === 'Identifier' && /^(?:is|has|can)[A-Z]/.test(node.name))

/** the greatest divisor of a remainder that chooses among pictures */
const MANY = 20
const SUMS: { readonly [operator: string]: ((a: number, b: number) => number) | undefined } = {
  '+': (a, b) => a + b,
  '-': (a, b) => a - b,
}

/** the texts of all lists together; undefined if one list isn't known */
function joined(lists: readonly (Texts | undefined)[]): Texts | undefined {
  return lists.every((list) => list !== undefined) ? [...new Set(lists.flat())] : undefined
}

function nameOf(node: Node | null | undefined): string {
  switch (node?.type) {
    case 'Identifier':
    case 'PrivateIdentifier':
      return node.name
    case 'MemberExpression':
      return nameOf(node.property)
    case 'ChainExpression':
      return nameOf(node.expression)
    default:
      return ''
  }
}

export class Code {
  readonly templates: ESTree.TemplateLiteral[] = []
  private readonly origins = new Map<string, Origin[]>()
  private readonly calls = new Map<string, (readonly Node[])[]>()
  /** field name -> its texts in the records and classes of this file */
  readonly words = new Map<string, Set<string>>()
  private readonly known = new Map<Node, Written>()
  private readonly texts = new Map<Node, Texts | undefined>()

  /** `fields` gives the texts of a field; undefined if they aren't known */
  constructor(
    file: string,
    text: string,
    private readonly fields: (name: string) => Texts | undefined,
  ) {
    this.read(parseSync(file, text).program, '')
  }

  // ---------------------------------------------------------------- reading the file

  /** `name`: the name of the function, if the node is one */
  private read(node: Node, name: string): void {
    if (node.type === 'TemplateLiteral') {
      this.templates.push(node)
    } else if (node.type === 'VariableDeclarator' && node.init) {
      this.learn(node.id, { from: node.init, path: [] })
    } else if (node.type === 'AssignmentExpression' && node.left.type === 'Identifier') {
      this.learn(node.left, { from: node.right, path: [] })
    } else if (node.type === 'CallExpression') {
      const called = nameOf(node.callee)
      this.calls.set(called, [...(this.calls.get(called) ?? []), node.arguments])
    } else if ((node.type === 'Property' || node.type === 'PropertyDefinition') && node.value?.type === 'Literal') {
      const { value } = node.value
      if (typeof value === 'string' && /^\w+$/.test(value)) {
        this.words.set(nameOf(node.key), (this.words.get(nameOf(node.key)) ?? new Set()).add(value))
      }
    } else if ('params' in node && Array.isArray(node.params)) {
      const called = ('id' in node && nameOf(node.id as Node)) || name
      for (const [at, one] of node.params.entries()) {
        this.learn(one, { from: { called, at }, path: [] })
      }
    }
    const own = nameOf(('id' in node && (node.id as Node)) || ('key' in node && (node.key as Node)) || undefined)
    for (const value of Object.values(node)) {
      for (const inner of Array.isArray(value) ? value : [value]) {
        if (isNode(inner)) {
          this.read(inner, own)
        }
      }
    }
  }

  private learn(target: Node, { from, path }: Origin): void {
    if (target.type === 'Identifier') {
      this.origins.set(target.name, [...(this.origins.get(target.name) ?? []), { from, path }])
    } else if (target.type === 'AssignmentPattern') {
      this.learn(target.left, { from, path })
      this.learn(target.left, { from: target.right, path: [] })
    } else if (target.type === 'ArrayPattern') {
      for (const [at, one] of target.elements.entries()) {
        if (one) {
          this.learn(one, { from, path: [...path, at] })
        }
      }
    } else if (target.type === 'ObjectPattern') {
      for (const one of target.properties) {
        if (one.type === 'Property') {
          this.learn(one.value, { from, path: [...path, nameOf(one.key)] })
        }
      }
    }
  }

  // ---------------------------------------------------------------- the origins of a value

  /** a name that leads back to itself adds nothing */
  private written(node: Node): Written {
    const known = this.known.get(node)
    if (known) {
      return known
    }
    this.known.set(node, [])
    const found = [...new Set(this.follow(node))]
    this.known.set(node, found)
    return found
  }

  private follow(node: Node): Written {
    switch (node.type) {
      case 'ParenthesizedExpression':
      case 'TSAsExpression':
      case 'TSSatisfiesExpression':
      case 'TSNonNullExpression':
      case 'ChainExpression':
        return this.written(node.expression)
      case 'ConditionalExpression':
        return [node.consequent, node.alternate].flatMap((one) => this.written(one))
      case 'LogicalExpression':
        return (node.operator === '&&' ? [node.right] : [node.left, node.right]).flatMap((one) => this.written(one))
      case 'Identifier':
        return node.name === 'undefined' ? [] : this.named(node.name)
      case 'MemberExpression': {
        const step = node.computed ? undefined : nameOf(node.property)
        return this.inside(this.written(node.object), step)
      }
      default:
        return [node]
    }
  }

  private named(name: string): Written {
    const origins = this.origins.get(name)
    return origins
      ? origins.flatMap(({ from, path }) => {
          const start = 'type' in from ? this.written(from) : this.given(name, from.called, from.at)
          return path.reduce<Written>((found, step) => this.inside(found, step), start)
        })
      : [{ type: 'Field', name }]
  }

  /** the arguments with which this file calls a function; unknown if it is only called elsewhere */
  private given(name: string, called: string, at: number): Written {
    const calls = this.calls.get(called) ?? []
    return calls.length > 0
      ? calls.flatMap((given) => (given[at] ? this.written(given[at]) : []))
      : [{ type: 'Field', name }]
  }

  private inside(found: Written, step: Step): Written {
    return found.flatMap((one) => {
      if (one.type === 'ArrayExpression') {
        const elements = typeof step === 'number' ? one.elements.slice(step, step + 1) : one.elements
        return elements.flatMap((element) => (element ? this.written(element) : []))
      }
      if (one.type === 'ObjectExpression') {
        return one.properties.flatMap((own) => {
          const isIt = own.type !== 'Property' || own.computed || step === undefined || nameOf(own.key) === step
          return isIt ? this.written(own.type === 'Property' ? own.value : own.argument) : []
        })
      }
      return one.type === 'Literal' ? [] : [{ type: 'Field', name: String(step ?? '') }]
    })
  }

  /** all texts that an expression can have; undefined if they aren't known */
  textsOf(node: Node): Texts | undefined {
    return joined(this.written(node).map((one) => (one.type === 'Field' ? this.fields(one.name) : this.become(one))))
  }

  /** all texts that a template can have; undefined if they aren't known */
  allOf({ quasis, expressions }: ESTree.TemplateLiteral): Texts | undefined {
    const parts = expressions.map((part) => this.textsOf(part))
    const form = quasis.map(({ value }) => value.cooked).join('*')
    return parts.every((part) => part !== undefined) ? filled(form, ...parts) : undefined
  }

  private become(one: Node): Texts | undefined {
    if (!this.texts.has(one)) {
      this.texts.set(one, [])
      this.texts.set(one, this.calculated(one))
    }
    return this.texts.get(one)
  }

  private calculated(one: Node): Texts | undefined {
    switch (one.type) {
      case 'Literal':
        return one.value === null ? [] : [String(one.value)]
      case 'TemplateLiteral':
        return this.allOf(one)
      case 'BinaryExpression':
        return this.counted(one)
      case 'CallExpression':
        return this.answered(one)
      default:
        return undefined
    }
  }

  private counted({ operator, left, right }: Sum): Texts | undefined {
    const [own, other] = [left, right].map((side) => this.textsOf(side))
    const most = Math.max(...(other ?? []).map(Number))
    if (operator === '%' && most < MANY) {
      return Array.from({ length: Math.max(0, most) }, (_, rest) => String(rest))
    }
    const sum = SUMS[operator]
    return own && other && sum && own.flatMap((a) => other.map((b) => String(sum(Number(a), Number(b)))))
  }

  private answered({ callee, arguments: given }: ESTree.CallExpression): Texts | undefined {
    const name = nameOf(callee)
    if (name === 'Number' && given[0] && isComparison(given[0])) {
      return ['0', '1']
    }
    if (['Number', 'String', 'max', 'min', 'round'].includes(name)) {
      return joined(given.map((one) => this.textsOf(one)))
    }
    const [body] = this.written(callee)
    return body?.type === 'ArrowFunctionExpression' && body.expression ? this.textsOf(body.body) : undefined
  }
}
