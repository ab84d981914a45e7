import { S } from "@/generated/S";
import { MessageField } from "@/widgets/form/MessageField";
import { useMessageDraft } from "@/widgets/form/useMessageDraft";
import { AlarmApi } from "../AlarmApi";
import type { Work } from "./useAlarm";

export const NoteField = ({ alarmId, work }: { alarmId: string; work: Work }) => {
  const { text, type, sent } = useMessageDraft(`alarm ${alarmId}`);

  const send = () =>
    work.run({
      key: "comment",
      async call(backend) {
        await AlarmApi.comment(backend, alarmId, text.trim());
        sent(text);
      },
      done: S.alNoteAdded,
    });

  return (
    <MessageField
      label={S.alNoteHint}
      sendLabel={S.alAddNote}
      maxLength={2000}
      value={text}
      onChange={type}
      busy={work.isBusy("comment")}
      disabled={work.isBusy()}
      onSend={() => void send()}
    />
  );
};
