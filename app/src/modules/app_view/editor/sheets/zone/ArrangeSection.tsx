/*
 * Moves, duplicates or removes the editor's current zone through the zone commands. Moving leaves
 * the sheet open, so that the zone can be moved several steps, while duplicating and removing
 * close it first. Index and count only decide which buttons can be used.
 */
import BackIcon from "~icons/material-symbols/chevron-left-rounded";
import OnIcon from "~icons/material-symbols/chevron-right-rounded";
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import RemoveIcon from "~icons/material-symbols/delete-outline-rounded";
import { KsButton, KsButtons, ksConfirmLoss, type Icon, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { duplicateZone, moveZone, removeZone } from "../../commands/zoneCommands";
import type { AppEditor } from "../../state/AppEditor";
import { Hint, Section } from "../parts/SettingsSheet";

interface Props {
  layer: LayerHandle;
  editor: AppEditor;
  index: number;
  count: number;
}

export const ArrangeSection = ({ layer, editor, index, count }: Props) => {
  // The delta counts in list order, whichever way the language runs. With 3 zones and index 2, a
  // delta of 1 gives 3, which is past the end, so the button is disabled.
  const move = (label: string, icon: Icon, delta: number) => (
    <KsButton
      look="outlined"
      icon={icon}
      disabled={index + delta < 0 || index + delta >= count}
      onClick={() => moveZone(editor, delta)}
    >
      {label}
    </KsButton>
  );
  // The row of zones runs the way the language does.
  const [back, on] = document.dir === "rtl" ? [S.edMoveRight, S.edMoveLeft] : [S.edMoveLeft, S.edMoveRight];

  const duplicate = () => {
    layer.close();
    duplicateZone(editor);
  };

  // The sheet closes only after the loss is confirmed; on refusal both it and the zone stay.
  const remove = async () => {
    if (!(await ksConfirmLoss(S.edRemoveZone, S.edRemoveZoneBody, S.edRemove))) return;
    layer.close();
    removeZone(editor);
  };

  // At least one zone has to remain, so the last one can't be removed and a hint says why.
  return (
    <Section title={S.edArrange}>
      <KsButtons>
        {move(back, BackIcon, -1)}
        {move(on, OnIcon, 1)}
        <KsButton look="outlined" icon={CopyIcon} onClick={duplicate}>
          {S.edDuplicateZone}
        </KsButton>
      </KsButtons>
      <KsButton look="outlined" danger icon={RemoveIcon} disabled={count < 2} onClick={() => void remove()}>
        {S.edRemoveZone}
      </KsButton>
      {count < 2 && <Hint>{S.edLastZone}</Hint>}
    </Section>
  );
};
