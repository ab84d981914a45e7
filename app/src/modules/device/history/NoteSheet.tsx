import type { QueryKey } from "@tanstack/react-query";
import { useState } from "react";
import { KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";

interface Props {
  save: (text: string) => Promise<void>;
  /** Where the notes are listed. */
  list: QueryKey;
}

/** Asks for a note. True once it is saved. */
export const showNoteSheet = async (props: Props): Promise<boolean> =>
  (await openLayer((layer) => <NoteSheet layer={layer} {...props} />)) === true;

const NoteSheet = ({ layer, save, list }: Props & { layer: LayerHandle }) => {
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
      reloads={[list]}
      adds={{ text: note }}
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
