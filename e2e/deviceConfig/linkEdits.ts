import type { Edits } from "./Edit";

export const linkEdits: Edits = {};
