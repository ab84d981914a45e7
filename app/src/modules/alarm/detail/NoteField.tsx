/*
 * Adds a note to an alarm through the shared form logic, which holds the text, saves it and
 * reloads the alarm data.
 */
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { mergeText } from "@/utils/mergeEdits";
import { MessageField } from "@/widgets/MessageField";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { AlarmApi, alarmKeys } from "../AlarmApi";
import { alarmWhy } from "../alarmWording";
import type { Work } from "./useAlarm";

export const NoteField = ({ alarmId, work }: { alarmId: string; work: Work }) => {
  const { backend } = useServices();
  // The alarm's id in `about` tells the notes of different alarms apart.
  const form = useForm({
    about: ["alarm", "note", alarmId],
    blank: { text: "" },
    goesOn: true,
    merge: mergeText,
    save: saveNew(({ text }) => AlarmApi.comment(backend, alarmId, text.trim()), {
      isSaid: true,
      // Asks the backend for the timeline anew and keeps the time and text of each item, whatever
      // its kind.
      list: async () =>
        (await AlarmApi.timeline(backend, alarmId)).items.map(({ at, text }) => ({ at, text })),
    }),
    done: S.alNoteAdded,
    failed: (error) => alarmWhy(error, S.alNotDone),
    reloads: [alarmKeys.all],
  });
  // Its own saving shows as busy, a call from the buttons as disabled.
  return (
    <MessageField
      label={S.alNoteHint}
      sendLabel={S.alAddNote}
      maxLength={2000}
      {...form.field("text")}
      busy={form.saving}
      problem={form.problem}
      disabled={work.isBusy()}
      onSend={() => void form.save()}
    />
  );
};
