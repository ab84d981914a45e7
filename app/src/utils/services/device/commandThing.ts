import { S } from "@/generated/S";
import type { CloudStatus } from "../cloud/CloudStatus";
import { mayBeDone } from "../failure/failureOf";
import { TakenBack, type Command, type Commands } from "./Commands";

/** A wish that people see before anybody has answered. */
export interface ShownWish {
  readonly confirm: () => void;
  /** With true where something else was wished since, which tells by itself what became of it. */
  readonly undo: (isTakenBack?: boolean) => void;
  /** Whether the thing itself has reported, since this was asked last, that it is so. */
  readonly isThere?: () => boolean;
}

interface Needs {
  readonly commands: Commands;
  readonly cloudStatus: Pick<CloudStatus, "reportFailure">;
}

interface Commanding<Reply> extends Omit<Command<Reply>, "isThere" | "onSilence"> {
  readonly shown: ShownWish | undefined;
  /**
   * Hears why it failed, and before that, once, that nobody has answered what stops, which is then sent again. `unsure`
   * says that it is, or that the thing may have done it all the same.
   */
  readonly onTrouble: (error: unknown, unsure: ((name: string) => string) | undefined) => void;
}

/** Shows a wish, sends it, and takes it back where it fails. Undefined where it wasn't done. Never fails. */
export const commandThing = async <Reply>(
  { commands, cloudStatus }: Needs,
  { shown, onTrouble, ...command }: Commanding<Reply>,
): Promise<{ readonly reply: Reply } | undefined> => {
  const fail = (error: unknown, unsure?: (name: string) => string) => {
    shown?.undo();
    onTrouble(error, unsure);
  };
  try {
    const onSilence = (error: unknown) => fail(error, S.cmSentAgain);
    const reply = await commands.send({ ...command, isThere: shown?.isThere, onSilence });
    shown?.confirm();
    return { reply };
  } catch (error) {
    if (error instanceof TakenBack) shown?.undo(true);
    else {
      const isUnsure = mayBeDone(error);
      if (isUnsure) cloudStatus.reportFailure();
      fail(error, isUnsure ? S.cmNoAnswer : undefined);
    }
    return undefined;
  }
};
