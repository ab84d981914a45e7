/*
 * Asks people to type a word before their account is deleted. The caller passes the deletion in
 * and gets a boolean back, so the dialog knows nothing of the backend. `useSave` runs the deletion
 * and holds the busy state and the message, which a wrongly typed word uses too.
 */
import { useId, useState } from "react";
import {
  KsButton,
  KsDialog,
  KsForm,
  KsFormProblem,
  KsTextField,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { useSave } from "@/widgets/form/useSave";
import { deletionWord } from "./AccountApi";

/**
 * What it resolves to is ignored. Success is a promise that resolves, and failure one that
 * rejects.
 */
type Deletion = () => Promise<unknown>;

/** Asks for the typed word, and stays until the deletion has worked. True when it has. */
export const showDeleteAccountDialog = async (onDelete: Deletion): Promise<boolean> =>
  (await openLayer<boolean>((layer) => <DeleteAccountDialog layer={layer} onDelete={onDelete} />)) === true;

const DeleteAccountDialog = ({ layer, onDelete }: { layer: LayerHandle<boolean>; onDelete: Deletion }) => {
  const [text, setText] = useState("");
  const { saving, problem, setProblem, save } = useSave(layer, () => S.prfDeleteFailed);
  const form = useId();

  // Spaces around the word don't matter, but capitals do: " DELETE " deletes, "delete" shows the
  // hint, and an empty field closes the dialog as Cancel does.
  const submit = () => {
    if (text.trim() === deletionWord) void save(() => onDelete().then(() => true));
    else if (text.trim()) setProblem(S.prfTypeExactly);
    else layer.close();
  };
  const buttons = (
    <>
      <KsButton look="text" disabled={saving} onClick={() => layer.close()}>
        {S.cancel}
      </KsButton>
      <KsButton danger type="submit" form={form} busy={saving}>
        {S.delete}
      </KsButton>
    </>
  );
  return (
    <KsDialog {...modalOf(layer, { busy: saving })} title={S.prfDeleteTitle} actions={buttons}>
      <KsForm id={form} onSubmit={submit}>
        <p>{S.prfDeleteMsg}</p>
        <KsTextField
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- Nothing happens here without it.
          autoFocus
          label={S.prfTypeDelete}
          autoCapitalize="characters"
          autoComplete="off"
          value={text}
          onChange={setText}
        />
        <KsFormProblem text={problem} />
      </KsForm>
    </KsDialog>
  );
};
