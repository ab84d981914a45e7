import { S } from "@/generated/S";
import { hasNoNetwork } from "@/platform/net/network";
import type { CloudStatus } from "../cloud/CloudStatus";
import { mayBeDone } from "../failure/failureOf";
import { TakenBack, type Command, type Commands } from "./Commands";

/** An optimistic update: a change that people see before a server or a device has agreed to it. */
export interface Provisional {
  readonly confirm: () => void;
  /** `true` if a newer wish has replaced this one, which then reports its own outcome. */
  readonly undo: (isTakenBack?: boolean) => void;
  /** For a command without an answer: whether the thing itself has reported the wished state since the last call. */
  readonly isThere?: () => boolean;
}

interface Wish<Reply> extends Pick<Command<Reply>, "send"> {
  /** Left out for what commands nothing, and needn't wait for its turn. */
  readonly order?: Omit<Command, "send" | "isThere" | "onSilence"> | undefined;
  readonly shown: Provisional | undefined;
  /**
   * Gets the reason of a failure; before that, once, why a stop got no answer and is sent again. `unsure` is the
   * message that it is, or that the thing may have done it all the same.
   */
  readonly onTrouble: (error: unknown, unsure: ((name: string) => string) | undefined) => void;
}

/** Shows a wish at once, sends it, and undoes it if that fails. Undefined where it wasn't done. Never fails. */
export const commandThing = async <Reply>(
  { commands, cloudStatus }: { commands: Commands; cloudStatus: Pick<CloudStatus, "reportFailure"> },
  { order, shown, send, onTrouble }: Wish<Reply>,
): Promise<{ readonly reply: Reply } | undefined> => {
  const fail = (error: unknown, unsure?: (name: string) => string) => {
    shown?.undo();
    onTrouble(error, unsure);
  };
  const isOffline = hasNoNetwork();
  try {
    const onSilence = (error: unknown) => fail(error, S.cmSentAgain);
    const { isThere } = shown ?? {};
    const reply = await (order ? commands.send({ ...order, send, isThere, onSilence }) : send(() => true));
    shown?.confirm();
    return { reply };
  } catch (error) {
    if (error instanceof TakenBack) shown?.undo(true);
    else {
      const isUnsure = order !== undefined && mayBeDone(error);
      if (isUnsure) cloudStatus.reportFailure();
      const neverLeft = isOffline && hasNoNetwork();
      fail(error, isUnsure && !neverLeft ? S.cmNoAnswer : undefined);
    }
    return undefined;
  }
};
