/*
 * Finds the words for off and on in a tile's history, taking the designer's labels first and then
 * the words of the tile's kind.
 */
import type { AppBinding } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import type { KindOf } from "../kinds/catalogue";
import { groupOf } from "../kinds/kindGroups";
import { symbolKindOf } from "../scada/symbolKinds";
import { appStatusTable } from "../tiles/status/appStatusTable";
import { appSwitchTable } from "../tiles/switch/appSwitchTable";
import { fromWire, isOn, type StateWords } from "../values/codec";
import { appStateWord } from "../values/words";

/**
 * Pairs are on first, then off. Undefined for groups without words of their own.
 */
export const wordsOfKind = (widget: AppWidget): StateWords | undefined => {
  const { type } = widget;
  if (type === "beacon") return ["alarm", "normal"];
  const group = groupOf(type);
  if (group === "switch") return appSwitchTable[type as KindOf<"switch">].words;
  if (group === "status") return appStatusTable[type as KindOf<"status">].words;
  return group === "symbol" ? symbolKindOf(widget).words : undefined;
};

/** Off and on as the tile itself calls them: a door that is "Closed" there isn't "Off" in its history. */
export const onOffWords = (widget: AppWidget, bind: AppBinding): readonly [off: string, on: string] => {
  const words = wordsOfKind(widget);
  // The order turns round here: kinds list on first, the result lists off first.
  const [on, off] = words ?? ["on", "off"];
  const designed = (isOnState: boolean) =>
    [...bind.stateMap].find(
      ([state, { label }]) => label && isOn(bind, fromWire(state), words) === isOnState,
    )?.[1].label;
  // An empty label counts as none. If several states mean the same, the first labelled one wins.
  return [designed(false) ?? appStateWord(off), designed(true) ?? appStateWord(on)];
};
