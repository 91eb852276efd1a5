import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import protobuf from 'protobufjs';

export const FOLDER = join(import.meta.dirname, '../../src/network/proto');
export const SCHEMA = readFileSync(join(FOLDER, 'game.proto'), 'utf8');
const HEAD = '// Made from game.proto by `npm run proto`.\n';

/** The messages and their types, by file name. */
export function generate(): Record<string, string> {
  const { root } = protobuf.parse(SCHEMA, { keepCase: true, alternateCommentMode: true });
  const messages = root.nestedArray.filter((entry) => entry instanceof protobuf.Type);
  return {
    'game.gen.js': `${HEAD}import { message } from './codec';\n\n${messages.map(codeOf).join('')}`,
    'game.gen.d.ts': `${HEAD}import type { Fields, Writer } from './codec';\n${messages.map(typeOf).join('')}`,
  };
}

function codeOf({ name, fieldsArray }: protobuf.Type): string {
  const fields = fieldsArray.map((field) => `  ${field.name}: [${rowOf(field).join(', ')}],\n`);
  return `export const ${name} = message({${fields.length > 0 ? '\n' : ''}${fields.join('')}});\n`;
}

function rowOf({ id, type, repeated, options }: protobuf.Field): (string | number)[] {
  const rule = repeated ? ["'repeated'"] : options?.proto3_optional ? ["'optional'"] : [];
  return [id, SCALARS[type] ? `'${type}'` : type, ...rule];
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
