import { useEffect, useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import type { CommandState } from "@/core/data/useAction";
import { OffWins } from "@/utils/services/device/OffWins";
import type { AppWidget } from "../design/AppWidget";
import { appFlip, appSend, designAgrees, type Sender } from "./appFlip";
import type { AppLive } from "./AppLive";

/** How long the outcome stands on the tile. */
const shownFor = { done: 1200, failed: 4000 };

/** The commands of one tile, and what became of the last. A failure is told in the snack bar. */
export const useCommand = (widget: AppWidget, live: AppLive) => {
  const { channelNames, review } = useServices();
  const [state, setState] = useState<CommandState>();
  /** `last` numbers the commands as they go out. While people are asked, nothing else begins. */
  const line = useRef({ last: 0, underWay: 0, isAsking: false });
  const waiting = useRef<unknown[]>([]);
  const [offWins] = useState(() => new OffWins());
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

  const begin = async (command: (sender: Sender) => Promise<boolean | undefined>) => {
    const now = line.current;
    if (now.isAsking) return false;
    now.isAsking = true;
    now.underWay++;
    let own = 0;
    const onSend = () => {
      now.isAsking = false;
      own = ++now.last;
      setState("sent");
    };
    const isShown = () => shown.current === target;
    const sender = { widget, live, channelNames, isShown, onSend };
    const isDone = await command(sender).finally(() => {
      now.underWay--;
      if (own === 0) now.isAsking = false;
    });
    if (isDone !== undefined && own === now.last) setState(isDone ? "done" : "failed");
    if (isDone) void review.controlSucceeded();
    return isDone === true;
  };
  const run: typeof begin = async (command) => line.current.underWay === 0 && begin(command);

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
    /** A command with questions of its own, one at a time. It gives whether it was taken, or undefined when it sent nothing. */
    run,
    /** Any value, without a question. */
    set: async (value: unknown) => line.current.underWay === 0 && slide(value),
    /** The same without waiting for the last one: what has been started must be stopped at once. */
    interrupt: (value: unknown) => begin((sender) => appSend(sender, value)),
    /** The same for a slider: what comes while another is under way waits, and only the newest of those goes out. */
    slide,
    /** On or off, after both questions. Quick flips all go out, in their order. */
    flip: (on: boolean) => begin((sender) => appFlip({ ...sender, offWins }, on)),
    /** Any value, after the design's question. */
    send: (value: unknown) =>
      run(async (sender) =>
        (await designAgrees(widget)) && sender.isShown() ? appSend(sender, value) : undefined,
      ),
  };
};

export type Command = ReturnType<typeof useCommand>;
