/*
 * Draws the settings sheet of one tile and writes each edit straight into the editor's draft, so
 * there is no separate save step. useEditor supplies the state of the editor, and the tile is
 * looked up by its id on each render, so the controls show the tile as it is now. Its stored parts
 * are handed to the sections as unknown values, and changes go back mostly through setInTile. What
 * can be used depends on the rights from editor.may and on whether the tile is locked.
 */
import RemoveIcon from "~icons/material-symbols/delete-outline-rounded";
import DesignerIcon from "~icons/material-symbols/open-in-new-rounded";
import { KsButton, KsSelect, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { showWebAppLayer } from "@/modules/connect_shared/showWebAppLayer";
import { memo } from "@/utils/locale/memo";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import { appKindIcon } from "../../../kinds/kindIcons";
import { appKindName } from "../../../kinds/kindNames";
import { tileIcons } from "../../../values/tileIcons";
import { removeTiles } from "../../commands/tileCommands";
import { idOf } from "../../model/draft";
import { appLocked } from "../../model/tileOperations";
import { nameOf } from "../../model/zones";
import { useEditor } from "../../state/AppEditor";
import { SwitchSetting, TextSetting } from "../parts/fields";
import { IconTiles } from "../parts/IconTiles";
import { Hint, Section, SettingsSheet } from "../parts/SettingsSheet";
import { Swatches } from "../parts/Swatches";
import { useSubject } from "../parts/useSubject";
import { BindingSection } from "./BindingSection";
import { OptionsSection } from "./OptionsSection";
import { SizeSection } from "./SizeSection";
import { setInTile, type OpenTile } from "./tileChanges";
import { isDesignerKind } from "./tileOptions";

export const AppTileSheet = ({ layer, ...open }: OpenTile & { layer: LayerHandle }) => {
  const { editor, id } = open;
  const { title, zones, boxes, cols } = useEditor(editor);
  // The empty object lets the reads below work without a tile: the kind becomes "" and the stored
  // parts are read as if nothing were set.
  const tile = useSubject(layer, editor.tile(id)) ?? {};
  const kind = read.asText(tile["type"]) ?? "";
  // These values come from stored data and can have any type, which is why the title checks that
  // the label is a string before using it.
  const { label, color, icon } = read.object(tile["style"]);
  const { navTo } = read.object(tile["opts"]);
  // Editing and arranging are separate rights. The first covers name, data, options and look, the
  // second size and lock. A lock blocks resizing and removal only, so a locked tile can still be
  // renamed or bound to another device.
  const [canEdit, canArrange, isLocked] = [editor.may("edit"), editor.may("rearrange"), appLocked(tile)];
  // Zones without an id are left out, because navTo stores an id and could not point to them. If
  // navTo names a zone that isn't in this list, the select shows "" for opening nothing, and the
  // stored value stays until something is picked.
  const targets = zones.filter(idOf).map((zone) => ({ value: idOf(zone), label: nameOf(zone) }));

  // The sheet closes first, so that it isn't left open on a tile that no longer exists.
  const remove = () => {
    layer.close();
    removeTiles(editor, [id]);
  };

  return (
    <SettingsSheet
      layer={layer}
      icon={appKindIcon(kind)}
      title={typeof label === "string" ? label : appKindName(kind)}
      subtitle={appKindName(kind)}
    >
      <TextSetting
        label={S.edName}
        value={label}
        disabled={!canEdit}
        onChange={(text) => setInTile(open, "style", "label", text)}
      />
      <SizeSection
        {...open}
        {...(boxes.get(id) ?? { x: 0, y: 0, w: 1, h: 1 })}
        cols={cols}
        disabled={!canArrange || isLocked}
      />
      <BindingSection {...open} kind={kind} stored={tile["bind"]} />
      <OptionsSection {...open} kind={kind} stored={tile["opts"]} bind={tile["bind"]} />
      <KsSelect
        label={S.edOpens}
        options={[{ value: "", label: S.edOpensNothing }, ...targets]}
        value={targets.find(({ value }) => value === navTo)?.value ?? ""}
        disabled={!canEdit}
        onChange={(zoneId) => setInTile(open, "opts", "navTo", zoneId || undefined)}
      />
      <Look {...open} color={color} icon={icon} />
      <Section>
        {(canArrange || isLocked) && (
          <SwitchSetting
            title={S.edLock}
            subtitle={S.edLockHint}
            value={isLocked}
            onChanged={canArrange ? (on) => setInTile(open, "opts", "locked", on || undefined) : undefined}
          />
        )}
        <KsButton
          look="outlined"
          icon={DesignerIcon}
          onClick={() => showWebAppLayer(path`/dashboards/${editor.dashboardId}?edit=1`, title)}
        >
          {S.edFullDesigner}
        </KsButton>
        {isDesignerKind(kind) && <Hint>{S.edFullDesignerHint}</Hint>}
        {editor.may("deleteWidgets") && !isLocked && (
          <KsButton look="outlined" danger icon={RemoveIcon} onClick={remove}>
            {S.edRemove}
          </KsButton>
        )}
      </Section>
    </SettingsSheet>
  );
};

/**
 * Built once for the module, as the icons don't depend on the tile. The key is what gets stored in
 * the style. Face has a capital letter because JSX would otherwise take it for an HTML tag.
 */
const icons = Object.entries(tileIcons).map(([key, Face]) => ({
  value: key,
  label: key,
  face: <Face aria-hidden />,
}));

/**
 * After color and icon are taken out, the rest holds just the editor and the id, which is what
 * setInTile needs.
 */
const Look = memo(({ color, icon, ...open }: OpenTile & { color: unknown; icon: unknown }) => {
  const disabled = !open.editor.may("edit");
  return (
    <>
      <Swatches
        title={S.edColour}
        value={color}
        disabled={disabled}
        onChange={(chosen) => setInTile(open, "style", "color", chosen)}
      />
      <IconTiles
        icons={icons}
        value={icon}
        disabled={disabled}
        onChange={(chosen) => setInTile(open, "style", "icon", chosen)}
      />
    </>
  );
});
