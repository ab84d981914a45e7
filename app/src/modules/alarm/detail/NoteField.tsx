import { useState } from "react";
import SendIcon from "~icons/material-symbols/send-rounded";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { AlarmApi } from "../AlarmApi";
import styles from "./NoteField.module.css";
import type { Work } from "./useAlarm";

export const NoteField = ({ alarmId, work }: { alarmId: string; work: Work }) => {
  const [text, setText] = useState("");
  const isSending = work.isBusy("comment");

  const send = () =>
    work.run({
      key: "comment",
      async call(backend) {
        await AlarmApi.comment(backend, alarmId, text.trim());
        // What was typed on in the meantime stays.
        setText((now) => (now.startsWith(text) ? now.slice(text.length) : now));
      },
      done: S.alNoteAdded,
    });

  return (
    <div className={styles.row}>
      <textarea
        className={styles.field}
        aria-label={S.alNoteHint}
        placeholder={S.alNoteHint}
        maxLength={2000}
        value={text}
        onChange={(event) => setText(event.target.value)}
      />
      <KsButton
        className={styles.send}
        icon={SendIcon}
        title={S.alAddNote}
        aria-label={S.alAddNote}
        busy={isSending}
        disabled={!isSending && (work.isBusy() || !text.trim())}
        onClick={() => void send()}
      />
    </div>
  );
};
