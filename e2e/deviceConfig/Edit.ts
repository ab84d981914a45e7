import type { Page } from "@playwright/test";

export interface Edit {
  /** KC8-1001 unless another is named. */
  readonly device?: string;
  /** What must be pressed before the field shows, at each opening. */
  readonly reach?: (page: Page) => Promise<unknown>;
  /** The title of the card. Without it, the first field of the page with that label is taken. */
  readonly card?: string;
  readonly field: string;
  /** Without it, the field is a chip, and is pressed. */
  readonly type?: string;
  /** "setConfig" unless another is named. */
  readonly method?: string;
  /** What its parameters contain at least. A list has to be complete: see `rows`. */
  readonly sent: Record<string, unknown>;
  /** The message afterwards, unless it begins with "Saved". */
  readonly done?: string;
}

export type Edits = Readonly<Record<string, Edit>>;

/** A list of so many records, of which the first ones hold at least this. */
export const rows = (count: number, ...first: object[]) =>
  Array.from({ length: count }, (_, at) => first[at] ?? {});
