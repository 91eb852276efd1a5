import { makeSaveRecord, type SaveRecord } from './SaveRecord';
import { type I_UserServerData, makePhysicalStrength, makeServerRecord, newPlant } from './ServerRecord';

type Fields = Record<string, unknown>;

const isFields = (value: unknown): value is Fields => !!value && typeof value === 'object' && !Array.isArray(value);

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** The value in the form of its default; undefined when it can't be read as that. */
function readAs(value: unknown, model: unknown): unknown {
  if (typeof model === 'string')
    return typeof value === 'number' ? String(value) : typeof value === 'string' ? value : undefined;
  if (typeof model === 'number') {
    const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
    return Number.isFinite(number) ? number : undefined;
  }
  if (typeof model === 'boolean') {
    if (value === 0 || value === 1) return value === 1;
    return typeof value === 'string' ? value === 'true' : typeof value === 'boolean' ? value : undefined;
  }
  const content = typeof value === 'string' ? parsed(value) : value;
  if (Array.isArray(model)) return Array.isArray(content) ? content : undefined;
  return isFields(content) ? content : undefined;
}

/** Takes over every field that can be read; the others keep their defaults. */
export function fill(target: object, from: Fields): void {
  for (const [key, model] of Object.entries(target)) {
    const value = readAs(from[key], model);
    if (value === undefined) continue;
    Object.assign(target, { [key]: isFields(model) ? withoutDamaged(value as Fields, model) : value });
  }
}

/** A damaged field inside counts as missing; fields without a default are left alone. */
function withoutDamaged(value: Fields, models: Fields): Fields {
  for (const [key, model] of Object.entries(models)) {
    if (model === null || !(key in value)) continue;
    const field = readAs(value[key], model);
    if (field === undefined) delete value[key];
    else value[key] = field;
  }
  return value;
}

/** Brings a stored record to the fields of this version: new ones get their defaults, those of old versions go. */
export function readSave(stored: object, version: string): SaveRecord {
  const record = makeSaveRecord(version);
  fill(record, stored as Fields);
  return record;
}

/** The player's record as the login reply brings it. Fields that no type names stay on it. */
export function readServerRecord(reply: object): I_UserServerData {
  const record = makeServerRecord();
  const { userExpInfo } = record;
  const known = new Set(Object.keys(record));
  fill(record, reply as Fields);
  const others = Object.entries(reply).filter(([key]) => !known.has(key));
  Object.assign(record, Object.fromEntries(others));

  record.userExpInfo = { ...userExpInfo, ...record.userExpInfo };
  if (record.physicalStrengthData) {
    const strength = makePhysicalStrength();
    fill(strength, { ...record.physicalStrengthData });
    record.physicalStrengthData = strength;
  }
  for (const [id, plant] of Object.entries(record.userCardMap)) record.userCardMap[id] = readPlant(id, plant);
  return record;
}

/** Returns a plant's text with all its fields. A plant whose text is damaged is still the player's, at level 1. */
function readPlant(id: string, text: unknown): string {
  const plant = typeof text === 'string' ? parsed(text) : text;
  const lost = newPlant(Number(id));
  return isFields(plant) ? JSON.stringify({ ...lost, ...plant }) : JSON.stringify(lost);
}
