/*
 * Lists the stored versions of a dashboard for restoring, and moves designs in and out as JSON
 * files. Restoring and importing differ only in where the design comes from: `designAt` rebuilds
 * it from the stored configuration, `designInFile` reads it from a picked file. Both results end
 * in `take`. Exporting needs neither, and leaves the editor as it is.
 */
import type { JsonObject } from "@kestrin/client";
import ImportIcon from "~icons/material-symbols/file-open-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import ExportIcon from "~icons/material-symbols/ios-share-rounded";
import {
  KsButton,
  KsGroup,
  KsButtons,
  KsRow,
  ksSnackDone,
  showSnack,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { pickFile } from "@/platform/files/pickFile";
import { shareFile } from "@/platform/files/shareFile";
import { dateText } from "@/utils/format";
import { memo } from "@/utils/locale/memo";
import * as read from "@/utils/read";
import type { AppEditor } from "../../state/AppEditor";
import { Hint, Section } from "../parts/SettingsSheet";
import { designAt, designFile, designInFile } from "./designFile";

/**
 * The newest version is titled as the latest, with "date · time" below it. An older one has the
 * date as its title and the time below. Without a readable time, the latest keeps its title and an
 * older one gets two empty texts.
 */
const versionTexts = ({ ts }: JsonObject, isLatest: boolean) => {
  const time = read.time(read.decimal(ts));
  const when = time === undefined ? [] : [dateText(time, "date"), dateText(time, "time")];
  const [title = "", ...rest] = isLatest ? [S.edLatest, ...when] : when;
  return { title, subtitle: rest.join(" · ") };
};

/** Replaces the design by an earlier version or a file. Both change the working copy only, and can be undone. */
export const VersionSections = memo(({ editor, layer }: { editor: AppEditor; layer: LayerHandle }) => {
  // The newest comes first: index 0 is labelled as the latest.
  const versions = editor.keptVersions;

  // Undefined means that no design could be read. People then get a message, the sheet stays open
  // and the working copy is untouched. Otherwise the sheet closes, so that the replaced design can
  // be seen.
  const take = (design: JsonObject | undefined, done: string) => {
    if (!design) return void showSnack(S.edImportBad);
    editor.replaceDesign(design);
    layer.close();
    ksSnackDone(done);
  };

  // Picking no file does nothing, while a file without a design reaches `take` as undefined and is
  // reported there.
  const bringIn = async () => {
    const file = await pickFile({ accept: ".json,application/json" });
    if (file) take(await designInFile(file), S.edImported);
  };

  // Exports the working copy, so changes that aren't saved yet are in the file.
  const giveOut = async () => {
    const { design, title } = editor.now;
    try {
      await shareFile(designFile(design, title), title);
    } catch (error) {
      showSnack(S.dbgExportFailed(error instanceof Error ? error.message : String(error)));
    }
  };

  // `place` is also the index that `designAt` counts by, so this list must keep the order of the
  // stored revisions. Restoring index 2 rebuilds versions 0, 1 and 2 in turn, as each may need
  // pictures from a newer one.
  return (
    <>
      <Section title={S.edHistory(versions.length)}>
        {versions.length === 0 && <Hint>{S.edHistoryHint}</Hint>}
        <KsGroup>
          {versions.map((version, place) => (
            <KsRow
              // oxlint-disable-next-line react/no-array-index-key -- The list never changes, and a time may be missing.
              key={place}
              icon={HistoryIcon}
              {...versionTexts(version, place === 0)}
              trailing={
                <KsButton
                  look="text"
                  onClick={() => take(designAt(place, editor.configuration), S.edRestored)}
                >
                  {S.edRestore}
                </KsButton>
              }
            />
          ))}
        </KsGroup>
      </Section>
      <Section title={S.edPortability}>
        <KsButtons>
          <KsButton look="outlined" icon={ExportIcon} onClick={() => void giveOut()}>
            {S.edExport}
          </KsButton>
          <KsButton look="outlined" icon={ImportIcon} onClick={() => void bringIn()}>
            {S.edImport}
          </KsButton>
        </KsButtons>
      </Section>
    </>
  );
});
