/*
 * Draws the settings sheet of the editor's current zone: name, look, visibility, schedule and its
 * place among the zones. Each control gets a handler made by setter for one key of the zone, which
 * writes to the draft at once. The new state comes back through useEditor and is passed down as
 * plain values, and the sections for schedule and arrangement keep no copy of the zone.
 */
import ZoneIcon from "~icons/material-symbols/dashboard-outline-rounded";
import { KsSegmented, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import * as read from "@/utils/read";
import { nameOf } from "../../model/zones";
import { useEditor, type AppEditor } from "../../state/AppEditor";
import { SwitchSetting, TextSetting } from "../parts/fields";
import { IconTiles } from "../parts/IconTiles";
import { PictureSetting } from "../parts/PictureSetting";
import { Section, SettingsSheet } from "../parts/SettingsSheet";
import { Swatches } from "../parts/Swatches";
import { useSubject } from "../parts/useSubject";
import { ArrangeSection } from "./ArrangeSection";
import { ScheduleSection } from "./ScheduleSection";
import styles from "./AppZoneSheet.module.css";

/**
 * The emoji itself is the stored value. The list is split at single spaces, so an extra space
 * would add an empty icon.
 */
const icons = "🏠 🛋️ 🛏️ 🍳 🛁 🏭 ⚙️ ⚡ 💧 🌡️ ☀️ 🌱 🚗 🏢 📦 🔒".split(" ").map((icon) => ({
  value: icon,
  label: icon,
  face: (
    <span aria-hidden className={styles.emoji}>
      {icon}
    </span>
  ),
}));

/** Empty values and defaults aren't stored. */
const setter = (editor: AppEditor, key: string) => (value: unknown) =>
  editor.changeZone((zone) => void (zone[key] = value || undefined));

export const AppZoneSheet = ({ layer, editor }: { layer: LayerHandle; editor: AppEditor }) => {
  const now = useEditor(editor);
  // With no current zone the fields are drawn from an empty object, so each read gives undefined
  // instead of failing.
  const zone = useSubject(layer, now.zone) ?? {};
  // Only a stored true counts as admins only. Switching it off passes false, which setter turns
  // into undefined, so the key isn't kept as false. An empty name is dropped in the same way.
  return (
    <SettingsSheet layer={layer} icon={ZoneIcon} title={nameOf(zone)} subtitle={S.edZone}>
      <TextSetting label={S.edZoneName} value={zone["name"]} onChange={setter(editor, "name")} />
      <Look
        editor={editor}
        icon={zone["icon"]}
        color={zone["bgColor"]}
        picture={read.text(zone["bg"])}
        isWhole={zone["bgFit"] === "contain"}
      />
      <SwitchSetting
        title={S.edAdminsOnly}
        subtitle={S.edAdminsOnlyHint}
        value={zone["adminOnly"] === true}
        onChanged={setter(editor, "adminOnly")}
      />
      <ScheduleSection sched={read.object(zone["sched"])} onChange={setter(editor, "sched")} />
      <ArrangeSection layer={layer} editor={editor} index={now.zoneIndex} count={now.zones.length} />
    </SettingsSheet>
  );
};

/**
 * Icon and color are passed on as stored, so they can be of any type. The picture has already been
 * read as text and is undefined if there is none.
 */
interface LookProps {
  editor: AppEditor;
  icon: unknown;
  color: unknown;
  picture: string | undefined;
  isWhole: boolean;
}

/**
 * The choice of fit is offered only while there is a picture. Covering is the default and has the
 * value "", which setter stores as undefined; only "contain" is written. Changing or removing the
 * picture touches "bg" alone, so a stored fit also applies to the next picture.
 */
const Look = memo(({ editor, icon, color, picture, isWhole }: LookProps) => (
  <>
    <IconTiles icons={icons} value={icon} onChange={setter(editor, "icon")} />
    <Swatches title={S.edZoneColour} value={color} onChange={setter(editor, "bgColor")} />
    <Section title={S.edZonePicture}>
      <PictureSetting
        picture={picture}
        isWhole={isWhole}
        longestSide={1280}
        onChange={setter(editor, "bg")}
      />
      {picture && (
        <KsSegmented
          label={S.edZonePicture}
          options={[
            { value: "", label: S.edFitCover },
            { value: "contain", label: S.edFitContain },
          ]}
          value={isWhole ? "contain" : ""}
          onChange={setter(editor, "bgFit")}
        />
      )}
    </Section>
  </>
));
