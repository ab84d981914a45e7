import type { JsonObject } from "@kestrin/client";
import { cfgInt } from "../frame/values";

/** A record as the device sent it, and how to change it. Untouched keys are sent back unchanged. */
export interface Settings {
  readonly values: JsonObject;
  readonly set: (changed: JsonObject) => void;
}

/** One record of a list. */
export interface Slot extends Settings {
  /** Its place in the list, from 0. */
  readonly at: number;
  /** What people call it by: its `id`, else its place from 1. */
  readonly number: number;
}

type Change<T> = (change: (before: T) => T) => void;

export const settingsOf = (values: JsonObject, change: Change<JsonObject>): Settings => ({
  values,
  set: (changed) => change((before) => ({ ...before, ...changed })),
});

export const slotsOf = (rows: readonly JsonObject[], change: Change<JsonObject[]>): Slot[] =>
  rows.map((values, at) => ({
    values,
    at,
    number: cfgInt(values["id"], at + 1),
    set: (changed) => change((all) => all.map((row, place) => (place === at ? { ...row, ...changed } : row))),
  }));

/** The way to change one member of a draft: `slotsOf(draft.adc, within(form.change, "adc"))`. */
export const within =
  <Draft, Key extends keyof Draft>(change: Change<Draft>, key: Key): Change<Draft[Key]> =>
  (changeMember) =>
    change((draft) => ({ ...draft, [key]: changeMember(draft[key]) }));
