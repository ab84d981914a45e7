import type { Edits } from "./Edit";

export const logicEdits: Edits = {};
