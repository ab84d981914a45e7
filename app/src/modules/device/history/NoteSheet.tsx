/*
 * Opens a sheet with one text field and saves its text as a note on the device. The form holds the
 * draft, and `saveNew` posts it through `DeviceHistoryApi`. A layer that closes with undefined
 * counts as not saved.
 */
import { KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { deviceKey } from "../deviceQueries";
import { DeviceHistoryApi } from "./DeviceHistoryApi";

/** Asks for a note. True once it is saved. */
export const showNoteSheet = async (deviceId: string): Promise<boolean> =>
  (await openLayer((layer) => <NoteSheet layer={layer} deviceId={deviceId} />)) !== undefined;

const blank = { text: "" };

const NoteSheet = ({ layer, deviceId }: { layer: LayerHandle; deviceId: string }) => {
  const { backend } = useServices();
  // The key in `reloads` names no kinds: it is the common start of the keys that
  // `useDeviceHistory` builds for its filters.
  const form = useForm({
    about: ["device note", deviceId],
    blank,
    save: saveNew(({ text }) => DeviceHistoryApi.addNote(backend, deviceId, text.trim()), {
      // Only the newest page of notes is read, at most 40 if the backend keeps to the limit; null,
      // for no history, becomes an empty list.
      list: async () => (await DeviceHistoryApi.activity(backend, deviceId, ["note"]))?.items ?? [],
      remove: (id) => DeviceHistoryApi.removeNote(backend, deviceId, id),
    }),
    failed: S.hsNoteNotSaved,
    reloads: [deviceKey(deviceId, "activity")],
  });
  const { draft } = form;
  // A draft of nothing but spaces can't be saved, as it would be empty once trimmed.
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.hsLeaveNote}
      saveLabel={S.hsAddNote}
      canSave={draft.text.trim() !== ""}
    >
      <KsTextField
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- The field is all that the sheet is for.
        autoFocus
        label={S.hsNoteHint}
        multiline
        counter
        maxLength={1000}
        {...form.field("text")}
      />
    </FormSheet>
  );
};
