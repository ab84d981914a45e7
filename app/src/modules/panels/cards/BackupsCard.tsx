/*
 * Shows a panel's backups from two sources, and lets people start one or turn the server's copies
 * on and off. One load asks the panel itself for its status, the other asks the server what it
 * keeps, so either can fail while the other still shows. Starting a backup reloads both. Turning
 * the copies on or off changes the server's part at once and then settles it with the reply. The
 * notes and the list further down draw what they are given and load nothing.
 */
import BackupIcon from "~icons/material-symbols/backup-outline-rounded";
import { Ks, KsButton, KsSkeleton, KsSwitchTile } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import type { Panel } from "../console/usePanel";
import { panelReason, panelToasts } from "../rpc/panelFailure";
import { panelKeys } from "../rpc/panelKeys";
import {
  backupTimeText,
  copiesOf,
  fetchCloudBackups,
  keepCloudBackups,
  panelBackupStateFrom,
  placesText,
  sizeText,
  usuallyKept,
  type CloudBackups,
  type PanelBackupState,
} from "./backups";
import styles from "./cards.module.css";
import { ConsoleCard, Note } from "./ConsoleCard";
import { untilReply, useCardLoad } from "./useCardLoad";
import { thing } from "@/utils/services/device/thing";

/** Combines the panel's own report on its backups with the copies that the server keeps. */
export const BackupsCard = ({ panel }: { panel: Panel }) => {
  const cloudKey = panelKeys.of(panel.id, "cloudBackups");
  const cloud = useLoad({ key: cloudKey, load: ({ backend }) => fetchCloudBackups(backend, panel.id) });
  const { call, key, load } = useCardLoad(panel, "backups", async (ask) =>
    panelBackupStateFrom(await ask("backup.status")),
  );
  // A failed load hides the panel's report even if there is still data, so that it isn't shown
  // beside the error. The button for a new backup stays usable then, because it is blocked just by
  // a report that says there is no password.
  const own = load.error === undefined ? load.data : undefined;

  // Busy until the panel's own report has been loaded again. The server's list is reloaded too,
  // but the button doesn't wait for it.
  const backUp = useAction({
    command: () => ({ to: thing(panel.id, "backup"), stops: false, name: panel.name }),
    run: () => call("backup.now"),
    done: (reply) => S.pcBackupsMade(placesText(copiesOf(reply))),
    ...panelToasts,
    reloads: [key, cloudKey],
    busyUntilReloaded: key,
  });
  // While this runs, both the switch and the button for a new backup are disabled, so no backup is
  // started from here with the setting still undecided.
  const turn = useAction({
    // Replaces just the switch's value; the copies already listed stay.
    atOnce: (on: boolean) => untilReply(cloud.showAtOnce((state) => ({ ...state, on }))),
    async run(on, { backend }) {
      const state = await keepCloudBackups(backend, panel.id, on);
      // The state in the reply wins. Without one, the state from before is kept with the wanted
      // value.
      cloud.showAtOnce((before) => state ?? { ...before, on }).confirm();
    },
    done: (_, on) => (on ? S.pcBackupsTurnedOn : S.pcBackupsTurnedOff),
    ...panelToasts,
  });

  // Being offline has a note of its own, so the panel's load error is left out then. Until the
  // server has answered, the subtitle names the usual number of copies.
  return (
    <ConsoleCard title={S.pcBackupsTitle} subtitle={S.pcBackupsDescription(cloud.data?.keep ?? usuallyKept)}>
      <Loaded small load={cloud} why={S.pcBackupsNotDone} skeleton={<KsSkeleton height={56} radius={12} />}>
        {({ available, on }) =>
          available ? (
            <KsSwitchTile
              contentPadding={0}
              title={S.pcBackupsKeep}
              value={on}
              onChanged={panel.mayControl && !turn.isBusy() ? (wanted) => void turn.run(wanted) : undefined}
            />
          ) : (
            <Note>{S.pcBackupsNotSetUp}</Note>
          )
        }
      </Loaded>
      {own && <PanelNotes own={own} isKept={cloud.data?.on === true} />}
      {panel.online && load.error !== undefined && (
        <LoadFailed small message={panelReason(load.error)} onRetry={load.reload} />
      )}
      {!panel.online && <Note>{S.pcBackupsOffline}</Note>}
      {cloud.data?.on && <KeptBackups backups={cloud.data.backups} />}
      <KsButton
        look="outlined"
        icon={BackupIcon}
        busy={backUp.isBusy()}
        disabled={!panel.mayControl || !panel.online || turn.isBusy() || own?.hasPassword === false}
        onClick={() => void backUp.run()}
      >
        {S.pcBackupsNow}
      </KsButton>
      <Note>{S.pcBackupsRestoreHint}</Note>
    </ConsoleCard>
  );
};

/**
 * Several notes can show together. The one about the panel not sending needs three things: the
 * server's copies are on, the panel is linked, and it doesn't send. Without a time for the last
 * backup, neither success nor failure is claimed.
 */
const PanelNotes = ({ own, isKept }: { own: PanelBackupState; isKept: boolean }) => (
  <>
    {!own.hasPassword && <Note color={Ks.palette.warning}>{S.pcBackupsNoPassword}</Note>}
    {isKept && own.cloudLinked && !own.panelSendsToCloud && (
      <Note color={Ks.palette.warning}>{S.pcBackupsPanelOff}</Note>
    )}
    {own.lastAt !== undefined &&
      (own.lastOk ? (
        <Note>{S.pcBackupsLast(backupTimeText(own.lastAt), placesText(own.lastCopies))}</Note>
      ) : (
        <Note color={Ks.palette.danger}>{S.pcBackupsLastFailed(own.lastErrorCode ?? "")}</Note>
      ))}
  </>
);

/**
 * The key joins time and name, so that two copies from the same moment stay apart if their names
 * differ. The bdi keeps the direction of the file name from disturbing the text around it in
 * right-to-left languages.
 */
const KeptBackups = ({ backups }: Pick<CloudBackups, "backups">) =>
  backups.length === 0 ? (
    <Note>{S.pcBackupsNone}</Note>
  ) : (
    <ul className={styles.rows}>
      {backups.map(({ at, name, size }) => (
        <li key={`${at} ${name}`} className={styles.row}>
          <BackupIcon />
          <div>
            <p className={styles.name}>{backupTimeText(at)}</p>
            <p className={styles.file}>
              <bdi>{`${name} · ${sizeText(size)}`}</bdi>
            </p>
          </div>
        </li>
      ))}
    </ul>
  );
