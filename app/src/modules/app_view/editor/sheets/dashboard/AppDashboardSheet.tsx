/*
 * Builds the settings sheet of a dashboard from the editor's current title and design. Sections
 * receive raw stored values, such as `design["variables"]`, and interpret these themselves. What
 * they change goes straight to the editor, with no confirming step in the sheet, and comes back as
 * new props when the editor's state is read again. The sheet itself holds only the title it was
 * opened with.
 */
import { useState } from "react";
import TuneIcon from "~icons/material-symbols/tune-rounded";
import { KsSegmented, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import * as read from "@/utils/read";
import { useEditor, type AppEditor } from "../../state/AppEditor";
import { TextSetting } from "../parts/fields";
import { PictureSetting } from "../parts/PictureSetting";
import { Section, SettingsSheet } from "../parts/SettingsSheet";
import { Swatches } from "../parts/Swatches";
import { AssignedSection } from "./AssignedSection";
import { BehaviourSections } from "./BehaviourSections";
import { ScopeSection } from "./ScopeSection";
import { setInDesign, setInTheme } from "./setInDesign";
import { VariablesSection } from "./VariablesSection";
import { VersionSections } from "./VersionSections";

/** The settings of the whole design, rather than of a zone or a tile. */
export const AppDashboardSheet = ({ layer, editor }: { layer: LayerHandle; editor: AppEditor }) => {
  const { title, design } = useEditor(editor);
  // State keeps the title of the first render, so the subtitle stays put while the name field
  // changes the real one.
  const [firstTitle] = useState(title);
  // A name is trimmed before it is set, so " Hall " becomes "Hall". A blank one is ignored, which
  // leaves the last title that had any text.
  return (
    <SettingsSheet layer={layer} icon={TuneIcon} title={S.edDashSettings} subtitle={firstTitle}>
      <TextSetting
        label={S.edDashName}
        value={title}
        disabled={!editor.may("rename")}
        onChange={(text) => text.trim() && editor.rename(text.trim())}
      />
      <Look editor={editor} theme={design["theme"]} picture={read.text(design["bg"])} />
      <BehaviourSections editor={editor} design={design} />
      <ScopeSection editor={editor} stored={design["devicesFrom"]} />
      <AssignedSection editor={editor} from={design["devicesFrom"]} stored={design["assigned"]} />
      <VariablesSection editor={editor} stored={design["variables"]} />
      <VersionSections editor={editor} layer={layer} />
    </SettingsSheet>
  );
};

/**
 * Accent and surface are members of `theme` and go through `setInTheme`, while the picture is a
 * key of the design itself, `bg`, and goes through `setInDesign`.
 */
const Look = memo(
  ({ editor, theme, picture }: { editor: AppEditor; theme: unknown; picture: string | undefined }) => {
    // Light is what a missing surface means: anything but "dark" shows as light, and choosing
    // light passes undefined instead of a value of its own.
    const { accent, surface } = read.object(theme);
    return (
      <>
        <Swatches
          title={S.edAccent}
          value={accent}
          onChange={(color) => setInTheme(editor, "accent", color)}
        />
        <Section title={S.edSurface}>
          <KsSegmented
            label={S.edSurface}
            options={[
              { value: false, label: S.edLight },
              { value: true, label: S.edDark },
            ]}
            value={surface === "dark"}
            onChange={(isDark) => setInTheme(editor, "surface", isDark ? "dark" : undefined)}
          />
        </Section>
        <Section title={S.edBackground}>
          <PictureSetting
            picture={picture}
            longestSide={1600}
            onChange={(chosen) => setInDesign(editor, "bg", chosen)}
          />
        </Section>
      </>
    );
  },
);
