/*
 * Shows the plant page of one panel: a summary on top and, once the contents have loaded, four
 * tabs for tags, alarms, trends and reports. Two loads feed it, the status for the frame and
 * summary, and the contents for the tabs, so the summary can show while the tabs are still loading
 * or have failed. The API object is made here and handed down to the tabs that load data of their
 * own.
 */
import { useState, type ComponentProps } from "react";
import ReportsIcon from "~icons/material-symbols/description-outline-rounded";
import FactoryIcon from "~icons/material-symbols/factory-outline-rounded";
import TagsIcon from "~icons/material-symbols/list-rounded";
import BellIcon from "~icons/material-symbols/notifications-outline-rounded";
import TrendIcon from "~icons/material-symbols/show-chart-rounded";
import UpdateIcon from "~icons/material-symbols/system-update-alt-rounded";
import { Ks, KsTabs, KsEmptyState, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
import { useIsOld } from "@/core/data/pageAge";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { usePanel } from "../console/usePanel";
import { usePanelCall } from "../rpc/usePanelCall";
import { AlarmsTab } from "./AlarmsTab";
import styles from "./plant.module.css";
import { plantApi } from "./PlantApi";
import type { PlantAlarm } from "./plantRecords";
import { atLeast, shownAlarms } from "./plantRules";
import { PlantSummary } from "./PlantSummary";
import { plantReason } from "./plantWording";
import { ReportsTab } from "./ReportsTab";
import { TagsTab } from "./TagsTab";
import { TrendTab } from "./TrendTab";
import { usePlant } from "./usePlant";

type Tab = "tags" | "alarms" | "trend" | "reports";

export const PlantPage = () => {
  const panel = usePanel();
  const api = plantApi(panel.id, usePanelCall(panel.id));
  // Decides whether saved reports are fetched in slices and whether PDFs can be opened. The
  // version is undefined as long as the panel's status has no data.
  const packs = atLeast(panel.status.data?.hubVersion);
  // Called before the offline return below, because React needs the same hooks in the same order
  // on each render.
  const { status, contents, needsUpdate } = usePlant(api, panel.online, packs);
  // Kept here because both the tab bar and the alarms figure in the summary change it.
  const [tab, setTab] = useState<Tab>("tags");
  const frame = { title: S.ptTitle, subtitle: panel.name, wide: true, top: <KsNote text={S.ptReadOnly} /> };

  // An offline panel is framed by its own status and not by the plant's, so this message doesn't
  // wait for an answer from the plugin.
  if (!panel.online)
    return (
      <KsPage {...frame} load={panel.status}>
        {() => <KsEmptyState icon={FactoryIcon} title={S.ptOffline} />}
      </KsPage>
    );

  // The tab's container has the tab as its key, so a switch mounts the new tab from scratch.
  // Search text, picked trends and a loaded history are therefore gone when people come back.
  return (
    <KsPage {...frame} load={status} why={plantReason}>
      {(summary) => (
        <>
          {summary.installed ? (
            <PlantSummary status={summary} onAlarms={() => setTab("alarms")} />
          ) : (
            <KsEmptyState icon={FactoryIcon} title={S.ptNotInstalled} />
          )}
          {summary.installed && needsUpdate && (
            <KsEmptyState icon={UpdateIcon} title={S.ptUpdatePanel(summary.tags)} />
          )}
          {contents && (
            <Loaded small load={contents} why={plantReason}>
              {([config, { values, alarms }]) => (
                <>
                  <div className={styles.tabs}>
                    <KsTabs<Tab> label={S.ptTitle} options={tabsOf(alarms)} value={tab} onChange={setTab} />
                  </div>
                  <div key={tab} className={styles.tab}>
                    {tab === "tags" && <TagsTab tags={config.tags} values={values} alarms={alarms} />}
                    {tab === "alarms" && <AlarmsTab api={api} config={config} alarms={alarms} />}
                    {tab === "trend" && <TrendTab api={api} config={config} />}
                    {tab === "reports" && <ReportsTab api={api} config={config} packs={packs} />}
                  </div>
                  <Live />
                </>
              )}
            </Loaded>
          )}
        </>
      )}
    </KsPage>
  );
};

/**
 * Claims live values only while the page's data isn't old.
 */
const Live = () => !useIsOld() && <p className={styles.quiet}>{S.ptLive}</p>;

/**
 * Takes the same props as the plain bell, so the tab bar can use either one as an icon.
 */
const RedBell = (props: ComponentProps<typeof BellIcon>) => (
  <BellIcon {...props} data-ringing style={{ color: Ks.palette.danger }} />
);

/**
 * The bell turns red while a shown alarm is not acknowledged, but the count includes acknowledged
 * ones. Three shown alarms, all acknowledged, give a plain bell with a 3. Zero becomes undefined,
 * so there is no count to show.
 */
const tabsOf = (alarms: readonly PlantAlarm[]) => {
  const shown = shownAlarms(alarms);
  const bell = shown.some(({ acked }) => !acked) ? RedBell : BellIcon;
  return [
    { value: "tags", label: S.ptTags, icon: TagsIcon },
    { value: "alarms", label: S.ptAlarms, icon: bell, count: shown.length || undefined },
    { value: "trend", label: S.ptTrend, icon: TrendIcon },
    { value: "reports", label: S.ptReports, icon: ReportsIcon },
  ] as const;
};
