import { channelEdits } from "./channelEdits";
import type { Edits } from "./Edit";
import { linkEdits } from "./linkEdits";
import { logicEdits } from "./logicEdits";

/** One change on each set-up page, by the last part of its address. The walk opens the same pages. */
export const configEdits: Edits = { ...channelEdits, ...logicEdits, ...linkEdits };
