/*
 * Shows the rows above the canvas: the choice of layout, the chips of the zones, and a line that
 * gives a hint or the number of chosen tiles. Each row reads the editor's store itself and writes
 * its choice back there, so the rows need nothing from each other. Rights decide what is offered:
 * zones are added and set up only with "edit", and the hints depend on "rearrange".
 */
import { useStore } from "zustand";
import AddIcon from "~icons/material-symbols/add-rounded";
import DesktopIcon from "~icons/material-symbols/desktop-windows-outline-rounded";
import PhoneIcon from "~icons/material-symbols/smartphone-outline";
import TabletIcon from "~icons/material-symbols/tablet-outline-rounded";
import { KsChip, KsChipRow, KsChoiceChips } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { promptText } from "@/widgets/form/promptText";
import { addZone } from "../commands/zoneCommands";
import { nameOf } from "../model/zones";
import { showZoneSheet } from "../sheets/showSheets";
import { useEditor, type AppEditor } from "../state/AppEditor";
import styles from "./Editing.module.css";

interface Props {
  editor: AppEditor;
}

/**
 * The selection is cleared with every switch of layout, in the same update, so that no render sees
 * the new layout with the old selection.
 */
export const LayoutRow = ({ editor }: Props) => (
  <KsChoiceChips
    label={S.edTitle}
    options={
      [
        { value: "phone", label: S.edLayoutPhone, icon: PhoneIcon },
        { value: "tablet", label: S.edLayoutTablet, icon: TabletIcon },
        { value: "desktop", label: S.edLayoutDesktop, icon: DesktopIcon },
      ] as const
    }
    value={useStore(editor.state, (now) => now.layout)}
    onChange={(layout) => editor.set({ layout, selection: [] })}
  />
);

export const ZoneRow = ({ editor }: Props) => {
  const { zones, zoneIndex } = useEditor(editor);
  const mayEdit = editor.may("edit");
  // With a single zone there is nothing to choose, but somebody who may edit still needs the chips
  // to add or set up a zone. The hook above has to run before this return.
  if (zones.length <= 1 && !mayEdit) return null;

  // Tile ids are only made unique within a zone, so a selection that was kept could match tiles of
  // the next one.
  const show = (index: number) => editor.set({ zoneIndex: index, selection: [] });
  // The sheet is given the editor and no index, so the zone that was pressed must be the current
  // one first.
  const showSettings = (index: number) => {
    if (index !== zoneIndex) show(index);
    showZoneSheet(editor);
  };
  // Suggests the next number, 3 when there are two zones. An empty answer adds nothing.
  const add = async () => {
    const initial = S.edZoneNumbered(zones.length + 1);
    const texts = { title: S.edAddZone, label: S.edZoneName, confirmLabel: S.done };
    const name = await promptText({ ...texts, initial });
    if (name) addZone(editor, name);
  };
  return (
    <KsChipRow label={S.evZones} chosen={zoneIndex}>
      {zones.map((zone, index) => (
        <KsChip
          // oxlint-disable-next-line react/no-array-index-key -- In a broken design, zones have no ids of their own.
          key={index}
          check={false}
          selected={index === zoneIndex}
          onTap={() => show(index)}
          onLongPress={mayEdit ? () => showSettings(index) : undefined}
        >
          {[read.text(zone["icon"]), nameOf(zone)].filter(Boolean).join(" ") || index + 1}
        </KsChip>
      ))}
      {mayEdit && (
        <KsChip icon={AddIcon} onTap={() => void add()}>
          {S.edAddZone}
        </KsChip>
      )}
    </KsChipRow>
  );
};

/** As high as the longest of its texts, so that the canvas never shifts under the finger. */
export const Hint = ({ editor }: Props) => {
  const selection = useStore(editor.state, (now) => now.selection);
  const isChoosingSeveral = useStore(editor.state, (now) => now.isChoosingSeveral);
  const hints = editor.may("rearrange") ? [S.edHintGrid, S.edHintSeveral] : [S.edHint];
  // False picks the first hint and true the second. Without the right to rearrange there is no
  // second, so nothing is shown while choosing several.
  const shown = selection.length > 1 ? undefined : hints[Number(isChoosingSeveral)];
  return (
    <div className={styles.hint}>
      {hints.map((hint) => (
        <p key={hint} data-hidden={hint !== shown || undefined}>
          {hint}
        </p>
      ))}
      <output>{selection.length > 1 && S.edChosenCount(selection.length)}</output>
    </div>
  );
};
