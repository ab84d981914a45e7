import { useRef, useState } from "react";
import { S } from "@/generated/S";
import type { AppWidget } from "../../design/AppWidget";
import type { AppAnswer, AppLive } from "../../live/AppLive";
import { buildPayload } from "../../values/payload";
import { replyRefuses } from "../../values/reply";
import { valueText } from "../../values/transform";
import { mostLinesOf } from "../text/textWording";

export interface ConsoleLine {
  readonly id: number;
  readonly kind: "cmd" | "reply" | "error";
  readonly text: string;
}

const answerLine = ({ ok, response }: AppAnswer): Omit<ConsoleLine, "id"> =>
  ok
    ? { kind: replyRefuses(response) ? "error" : "reply", text: valueText(response, 2) || S.avDone }
    : { kind: "error", text: S.avNoReply };

/** Commands and their replies, one at a time. They are stored nowhere. */
export const useConsole = (widget: AppWidget, live: AppLive) => {
  const [lines, setLines] = useState<readonly ConsoleLine[]>([]);
  const [isBusy, setBusy] = useState(false);
  // Two presses can come before the view is drawn again.
  const isSending = useRef(false);

  const push = (line: Omit<ConsoleLine, "id">) =>
    setLines((all) => [...all, { ...line, id: (all.at(-1)?.id ?? 0) + 1 }].slice(-mostLinesOf(widget, 200)));

  const run = async (text: string) => {
    if (isSending.current) return;
    isSending.current = true;
    setBusy(true);
    push({ kind: "cmd", text });
    push(answerLine(await live.request(widget, buildPayload(widget.bind, text))));
    isSending.current = false;
    setBusy(false);
  };

  return { lines, isBusy, run, clear: () => setLines([]) };
};
