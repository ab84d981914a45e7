import { useEffect, useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import type { CommandState } from "@/modules/device/useOutput";
import type { AppWidget } from "../design/AppWidget";
import { appFlip, appSend, designAgrees, type Sender } from "./appFlip";
import type { AppLive } from "./AppLive";

/** How long the outcome stands on the tile. */
const shownFor = { done: 1200, failed: 4000 };

/** The commands of one tile, one at a time, and what became of the last. A failure is told in the snack bar. */
export const useCommand = (widget: AppWidget, live: AppLive) => {
  const { channelNames, review } = useServices();
  const [state, setState] = useState<CommandState>();
  const isBusy = useRef(false);
  const waiting = useRef<unknown[]>([]);
  // A tile that came to show another device while a question stood is another tile.
  const target = `${widget.bind.deviceId}:${widget.bind.channel}`;
  const shown = useRef<string>(undefined);
  useEffect(() => {
    shown.current = target;
    return () => void (shown.current = undefined);
  }, [target]);

  useEffect(() => {
    if (state === undefined || state === "sent") return;
    const timer = setTimeout(() => setState(undefined), shownFor[state]);
    return () => clearTimeout(timer);
  }, [state]);

  const run = async (command: (sender: Sender) => Promise<boolean | undefined>) => {
    if (isBusy.current) return false;
    isBusy.current = true;
    const isShown = () => shown.current === target;
    const sender = { widget, live, channelNames, isShown, onSend: () => setState("sent") };
    const isDone = await command(sender).finally(() => (isBusy.current = false));
    if (isDone !== undefined) setState(isDone ? "done" : "failed");
    if (isDone) void review.controlSucceeded();
    return isDone === true;
  };

  const slide = (value: unknown) => {
    waiting.current = [value];
    return run(async (sender) => {
      let isDone = false;
      while (waiting.current.length > 0) isDone = await appSend(sender, waiting.current.pop());
      return isDone;
    });
  };

  return {
    state,
    isBusy: state === "sent",
    /** A command with questions of its own. It gives whether it was taken, or undefined when it sent nothing. */
    run,
    /** Any value, without a question. */
    set: async (value: unknown) => !isBusy.current && slide(value),
    /** The same for a slider: what comes while another is under way waits, and only the newest of those goes out. */
    slide,
    /** On or off, after both questions. */
    flip: (on: boolean) => run((sender) => appFlip(sender, on)),
    /** Any value, after the design's question. */
    send: (value: unknown) =>
      run(async (sender) =>
        (await designAgrees(widget)) && sender.isShown() ? appSend(sender, value) : undefined,
      ),
  };
};

export type Command = ReturnType<typeof useCommand>;
