import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import protobuf from 'protobufjs';
import pbjs from 'protobufjs-cli/pbjs.js';

export const FOLDER = join(import.meta.dirname, '../../src/network/proto');
const SCHEMA = join(FOLDER, 'game.proto');
const HEAD = '// Made from game.proto by `npm run proto`.\n';

/** Static code, since some runtimes refuse code that is made from text. */
const OPTIONS = [
  ['--target', 'static-module'],
  ['--wrap', 'esm'],
  ['--dependency', './codec'],
  ['--lint', ''],
  ['--keep-case', '--force-number'],
  ['--no-create', '--no-verify', '--no-convert', '--no-delimited', '--no-typeurl', '--no-service', '--no-comments'],
].flat();

/** The codec and its types, by file name. */
export async function generate(): Promise<Record<string, string>> {
  const code = await new Promise<string>((resolve, reject) => {
    pbjs.main([...OPTIONS, SCHEMA], (error, output) => (error ? reject(error) : resolve(output ?? '')));
  });
  return { 'game.gen.js': HEAD + code, 'game.gen.d.ts': HEAD + types() };
}

function types(): string {
  const { root } = protobuf.parse(readFileSync(SCHEMA, 'utf8'), { keepCase: true, alternateCommentMode: true });
  const messages = root.nestedArray.filter((entry) => entry instanceof protobuf.Type);
  return `import type { Fields, Writer } from './codec';\n${messages.map(typeOf).join('')}`;
}

function typeOf({ name, comment, fieldsArray }: protobuf.Type): string {
  const fields = fieldsArray.map((field) => `${doc(field.comment, '  ')}  ${field.name}: ${typeOfField(field)};\n`);
  return `
${doc(comment, '')}export class ${name} {
  constructor(fields?: Fields<${name}>);
${fields.join('')}  static encode(message: Fields<${name}>): Writer;
  static decode(bytes: Uint8Array): ${name};
}
`;
}

const doc = (comment: string | null, indent: string): string => (comment ? `${indent}/** ${comment} */\n` : '');

const SCALARS: Record<string, string> = {
  int32: 'number',
  int64: 'number',
  string: 'string',
  bool: 'boolean',
  bytes: 'Uint8Array',
};

function typeOfField({ type, repeated, options }: protobuf.Field): string {
  const scalar = SCALARS[type];
  if (repeated) return `${scalar ?? type}[]`;
  return scalar && !options?.proto3_optional ? scalar : `${scalar ?? type} | null`;
}
