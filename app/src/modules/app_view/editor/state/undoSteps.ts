import { isObject } from "@kestrin/client";
import type { Snapshot } from "./EditorState";

const mostUndoSteps = 80;

const isTyped = (value: unknown) => value === undefined || ["string", "number"].includes(typeof value);

/** The paths of the texts and numbers in which two designs differ; undefined among them for any other difference. */
function* differences(one: unknown, other: unknown, place = ""): Generator<string | undefined> {
  if (one === other) return;
  if (isObject(one) && isObject(other))
    for (const key of new Set([...Object.keys(one), ...Object.keys(other)]))
      yield* differences(one[key], other[key], `${place}/${key}`);
  else if (Array.isArray(one) && Array.isArray(other) && one.length === other.length)
    for (const [index, member] of one.entries())
      yield* differences(member, other[index], `${place}/${index}`);
  else yield isTyped(one) && isTyped(other) ? place : undefined;
}

/** The field that was typed in between two steps, if nothing else happened. */
const fieldBetween = (one: Snapshot, other: Snapshot) => {
  const places = [...differences(one, other)];
  return places.includes(undefined) ? undefined : places.join(" ");
};

/**
 * Each typed letter is a step. Once there are too many, those of one field are merged before older steps are dropped.
 */
export const withStep = (steps: readonly Snapshot[], step: Snapshot): readonly Snapshot[] => {
  const all = [...steps, step];
  if (all.length <= mostUndoSteps) return all;
  const fields = all.slice(1).map((later, index) => fieldBetween(all[index] ?? later, later));
  const letter = fields.findIndex((field, index) => field !== undefined && field === fields[index + 1]);
  return all.toSpliced(letter + 1, 1);
};
