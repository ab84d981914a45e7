/*
 * Keeps the lines of one console and sends its commands. `run` passes the wall lock, shows the
 * command, follows its call and adds either a reply or an error. A ref admits one run at a time,
 * while the state beside it only tells the view.
 */
import { useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { wallLock } from "@/platform/wallLock";
import { failureOf } from "@/utils/services/failure/failureOf";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { thing } from "@/utils/services/device/thing";
import type { AppWidget } from "../../design/AppWidget";
import { callByTile, commandOf } from "../../live/useCommand";
import { valueText } from "../../values/transform";
import { appNameOf } from "../../values/words";
import { mostLinesOf } from "../text/textWording";

export interface ConsoleLine {
  readonly id: number;
  readonly kind: "cmd" | "reply" | "error";
  readonly text: string;
}

/** Commands and their replies, one at a time. They are stored nowhere. */
export const useConsole = (widget: AppWidget) => {
  const services = useServices();
  const [lines, setLines] = useState<readonly ConsoleLine[]>([]);
  const [typed, setTyped] = useState("");
  const [isBusy, setBusy] = useState(false);
  // A second press can come before React renders.
  const isSending = useRef(false);

  // Counts on from the last id and not from the length, which stops growing once old lines are
  // dropped: after ids 2 to 201 comes 202. The updater form matters, since a reply is added long
  // after `run` began.
  const push = (line: Omit<ConsoleLine, "id">) =>
    setLines((all) => [...all, { ...line, id: (all.at(-1)?.id ?? 0) + 1 }].slice(-mostLinesOf(widget, 200)));

  const run = async (text: string) => {
    if (isSending.current) return;
    isSending.current = true;
    // Waits for the wall's PIN, because any typed command may open a door.
    if (!(await wallLock.passes(appNameOf(widget)))) return void (isSending.current = false);
    setTyped("");
    setBusy(true);
    push({ kind: "cmd", text });
    try {
      const { params } = commandOf(widget.bind, text);
      const sent = callByTile(services, widget, { params });
      const reply = await services.commands.follow(thing(widget.bind.deviceId ?? ""), sent);
      // An answer without text still gets a line, which says that it is done.
      push({ kind: "reply", text: valueText(reply, 2) || S.avDone });
    } catch (error) {
      const { isDevice, reply } = failureOf(error);
      push({
        kind: "error",
        text: isDevice ? valueText(reply, 2) : whyNotSwitched(error, "", S.avNoReply),
      });
    }
    // Reached after a reply and after an error alike, or the console would stay locked.
    isSending.current = false;
    setBusy(false);
  };

  return { lines, typed, setTyped, isBusy, run, clear: () => setLines([]) };
};
