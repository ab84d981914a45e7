/*
 * Shows a console in which people type commands to a device and read its replies. `useConsole`
 * holds the lines, the typed text and the busy state, while this component derives from them what
 * may be sent and how each line looks. Submitting the form hands the trimmed text to `run`, and
 * the new lines come back through `lines` to `draw`.
 */
import { useCallback, useRef, type SubmitEvent } from "react";
import ClearIcon from "~icons/material-symbols/delete-outline-rounded";
import SendIcon from "~icons/material-symbols/send-rounded";
import TerminalIcon from "~icons/material-symbols/terminal-rounded";
import { Ks, KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { maySend } from "../../live/useCommand";
import { logLevelColors } from "../../math/bands";
import { AppSurface } from "../frame/AppTile";
import { TileButton, TileHead, TileSay } from "../frame/TileHead";
import { LineList } from "../text/LineList";
import { textTitleOf } from "../text/textWording";
import type { TileProps } from "../TileProps";
import styles from "./AppConsoleTile.module.css";
import { useConsole, type ConsoleLine } from "./useConsole";

/**
 * A command has no colour of its own and keeps the inherited one.
 */
const colors = { cmd: undefined, reply: Ks.ink(logLevelColors.info), error: Ks.ink(logLevelColors.error) };

const Console = ({ widget, control }: TileProps) => {
  const { lines, typed, setTyped, isBusy, run, clear } = useConsole(widget);
  const field = useRef<HTMLInputElement>(null);
  const canSend = maySend(widget, control);
  const prompt = read.text(widget.opts["prompt"]) ?? ">";
  // Empty whenever nothing may go out, so the send button and the form go by one value: "  reboot
  // " becomes "reboot", and spaces alone become "".
  const command = canSend && !isBusy ? typed.trim() : "";

  // Without `preventDefault` the browser would submit the form itself and load a page. While busy
  // a spinner replaces the submit button, but Enter can still submit the form, and then the empty
  // `command` stops it.
  const send = (event: SubmitEvent) => {
    event.preventDefault();
    if (command !== "") void run(command);
  };

  // Keeps its identity while someone types, although each letter renders the console again.
  const draw = useCallback(
    ({ id, kind, text }: ConsoleLine) => {
      const look = { className: styles.line, "data-kind": kind, style: { color: colors[kind] } };
      const words = (
        <>
          <span aria-hidden>{kind === "cmd" ? `${prompt} ` : "  "}</span>
          <bdi>{text}</bdi>
        </>
      );
      // Puts an earlier command back into the field to be edited, and doesn't send it.
      const reuse = () => {
        setTyped(text);
        field.current?.focus();
      };
      // Replies and errors are plain text, and so are commands while sending isn't allowed.
      return kind === "cmd" && canSend ? (
        <button key={id} type="button" {...look} onClick={reuse}>
          {words}
        </button>
      ) : (
        <div key={id} {...look}>
          {words}
        </div>
      );
    },
    [prompt, canSend, setTyped],
  );

  const title = textTitleOf(widget);
  return (
    <AppSurface className={styles.tile}>
      <TileHead title={title} icon={TerminalIcon}>
        <TileButton icon={ClearIcon} label={S.avClearConsole} disabled={lines.length === 0} onClick={clear} />
      </TileHead>
      <LineList lines={lines} draw={draw} label={title} follows isSpoken>
        <TileSay>{maySend(widget, control !== false) ? S.avConsoleHint : S.avConsoleOff}</TileSay>
      </LineList>
      <form dir="ltr" className={styles.input} onSubmit={send}>
        <span aria-hidden>{prompt}</span>
        <input
          ref={field}
          aria-label={S.avCommand}
          placeholder={read.text(widget.opts["placeholder"]) ?? S.avCommand}
          enterKeyHint="send"
          autoCapitalize="off"
          autoComplete="off"
          autoCorrect="off"
          spellCheck={false}
          disabled={!canSend}
          // Not `disabled`, which would close the keyboard after every command.
          readOnly={isBusy}
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
        />
        {isBusy ? (
          <span className={styles.busy}>
            <KsSpinner size={18} />
          </span>
        ) : (
          <TileButton
            type="submit"
            icon={SendIcon}
            label={S.avSendCommand}
            disabled={command === ""}
            data-active={command !== "" || undefined}
          />
        )}
      </form>
    </AppSurface>
  );
};

/** Keyed by device, so that an answer never shows under the name of another one. */
export const AppConsoleTile = (props: TileProps) => <Console key={props.widget.bind.deviceId} {...props} />;
