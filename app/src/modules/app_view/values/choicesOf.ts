import * as read from "@/utils/read";
import type { AppWidget } from "../design/AppWidget";
import { valueText } from "./transform";

/** What a tile offers to choose from: its own options, else the states of its binding. */
export const choicesOf = ({ opts, bind }: AppWidget): { label: string; value: string }[] =>
  read.list(opts["options"]).length === 0
    ? bind.states.map((value) => ({ label: bind.stateMap.get(value)?.label ?? value, value }))
    : read
        .objects(opts["options"])
        .filter(({ value }) => value != null)
        .map(({ label, value }) => ({ label: valueText(label ?? value), value: valueText(value) }));
