import type { Plugin } from 'vite';

interface Node {
  type: string;
  start: number;
  [part: string]: unknown;
}
const isNode = (value: unknown): value is Node => typeof (value as Node | null)?.type === 'string';

/** Files of the client and the sample world, except tests and test helpers, whose state must be kept. */
const OPENED = /^(?:src|world)\/(?!testing\/|.*\.test\.ts$).*\.ts$/;

/**
 * Vite plug-in that lets `src/testing/snapshots.ts` access the state of all modules: each module exposes its variables, and
 * private members become ordinary properties.
 */
export function openModules(): Plugin {
  let root = '';
  return {
    name: 'open-modules',
    enforce: 'post',
    configResolved(config) {
      root = `${config.root}/`;
    },
    transform(code, id) {
      if (!id.startsWith(root) || !OPENED.test(id.slice(root.length))) return;
      const program = this.parse(code) as unknown as Node;
      let open = '';
      let at = 0;
      if (code.includes('#')) {
        for (const [start, name] of privates(program, {})) {
          open += code.slice(at, start) + name;
          at = start + 1;
        }
      }
      const { fixed, variable } = variables(program);
      const module = `{ fixed: [${fixed}], read: () => [${variable}], write: (all) => { [${variable}] = all; } }`;
      return { code: `${open}${code.slice(at)}\n;globalThis.openModules?.push(${module});`, map: null };
    },
  };
}

/** Finds all private names with their replacements. The replacements are unique for each class of a file. */
function* privates(node: Node, names: Readonly<Record<string, string>>): Iterable<[start: number, instead: string]> {
  if (node.type === 'PrivateIdentifier') yield [node.start, names[node.name as string]];
  let known = names;
  if (node.type === 'ClassBody') {
    const keys = (node.body as Node[]).map((member) => member.key).filter(isNode);
    const own = keys.filter(({ type }) => type === 'PrivateIdentifier').map(({ name }) => [name, `_${node.start}_`]);
    known = { ...names, ...Object.fromEntries(own) };
  }
  for (const part of Object.values(node)) {
    for (const child of Array.isArray(part) ? part : [part]) if (isNode(child)) yield* privates(child, known);
  }
}

function variables(program: Node): { fixed: string[]; variable: string[] } {
  const fixed: string[] = [];
  const variable: string[] = [];
  for (const statement of program.body as Node[]) {
    const node = isNode(statement.declaration) ? statement.declaration : statement;
    const isVariable = node.type === 'VariableDeclaration';
    const declared = isVariable ? (node.declarations as Node[]).map(({ id }) => id) : [node.id];
    for (const id of declared) {
      if (isNode(id) && id.type === 'Identifier') {
        (isVariable && node.kind !== 'const' ? variable : fixed).push(id.name as string);
      }
    }
  }
  return { fixed, variable };
}
