import { useState } from "react";
import { KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";

type Save = (text: string) => Promise<void>;

/** Asks for a note. True once it is saved. */
export const showNoteSheet = async (save: Save): Promise<boolean> =>
  (await openLayer((layer) => <NoteSheet layer={layer} save={save} />)) === true;

const NoteSheet = ({ layer, save }: { layer: LayerHandle; save: Save }) => {
  const [text, setText] = useState("");
  const note = text.trim();
  return (
    <FormSheet
      layer={layer}
      title={S.hsLeaveNote}
      saveLabel={S.hsAddNote}
      canSave={note !== ""}
      onSave={() => save(note)}
      failure={S.hsNoteNotSaved}
    >
      <KsTextField
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- The field is all that the sheet is for.
        autoFocus
        label={S.hsNoteHint}
        multiline
        counter
        maxLength={1000}
        value={text}
        onChange={setText}
      />
    </FormSheet>
  );
};
