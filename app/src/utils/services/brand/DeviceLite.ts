import { searchable } from "@/utils/searchable";

/** A device, or another thing of the platform, as lists and pickers need it. */
export interface DeviceLite {
  readonly id: string;
  /** Its display name. */
  readonly name: string;
  /** The platform's own name. */
  readonly code?: string | undefined;
  readonly type?: string | undefined;
  readonly active: boolean;
}

export const DeviceLite = {
  /** The platform's name if it differs from the display name. */
  idIfDifferent: ({ code, name }: DeviceLite) => (code && code !== name ? code : undefined),

  /** The same, or else the type. */
  idOrType: (device: DeviceLite) => DeviceLite.idIfDifferent(device) ?? device.type,

  matches: ({ name, code = "" }: DeviceLite, query: string) =>
    searchable(`${name}\n${code}`).includes(searchable(query)),
};

// Created once: `localeCompare` with options creates one for every pair, which takes seconds with 10,000 names.
let alphabet: Intl.Collator | undefined;

export const byName = (a: { readonly name: string }, b: { readonly name: string }) =>
  (alphabet ??= new Intl.Collator(undefined, { sensitivity: "accent" })).compare(a.name, b.name);
