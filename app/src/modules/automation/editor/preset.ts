import { pathTo, type Path } from "@/utils/paths";

const members = ["deviceId", "deviceName", "kind", "output", "readingKey", "op", "value", "title"] as const;

/**
 * What a new automation starts from. With only a device it switches on the first output, or `output`; with a
 * `readingKey` too, it notifies about that reading.
 */
export type Preset = { readonly [Member in (typeof members)[number]]?: string | undefined };

/** @public Opens the editor on a new automation. */
export const newAutomationPath = (preset: Preset = {}): Path => pathTo("/automations/new", preset);

export const readPreset = (query: URLSearchParams): Preset =>
  Object.fromEntries(members.map((member) => [member, query.get(member) || undefined]));
