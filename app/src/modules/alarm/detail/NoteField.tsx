import { useState } from "react";
import { S } from "@/generated/S";
import { MessageField } from "@/widgets/form/MessageField";
import { AlarmApi } from "../AlarmApi";
import type { Work } from "./useAlarm";

export const NoteField = ({ alarmId, work }: { alarmId: string; work: Work }) => {
  const [text, setText] = useState("");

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
    <MessageField
      label={S.alNoteHint}
      sendLabel={S.alAddNote}
      maxLength={2000}
      value={text}
      onChange={setText}
      busy={work.isBusy("comment")}
      disabled={work.isBusy()}
      onSend={() => void send()}
    />
  );
};
