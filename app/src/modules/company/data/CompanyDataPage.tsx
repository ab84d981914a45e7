/*
 * Draws a company's data page from one loaded overview: storage total, retention period, work
 * under way, devices and, where permitted, the deletion of everything. Overview hands the same
 * object to useDataActions, so what an action offers and compares matches what is on screen. The
 * actions send requests and leave the overview as it is, so their outcome appears here once it is
 * loaded again.
 */
import { useDeferredValue } from "react";
import DeleteIcon from "~icons/material-symbols/delete-forever-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import PauseIcon from "~icons/material-symbols/pause-circle-outline-rounded";
import { Ks, KsGroup, KsNote, KsRow } from "@/config/themes";
import { S } from "@/generated/S";
import { useSteady } from "@/utils/useSteady";
import { EndlessList } from "@/widgets/EndlessList";
import { KsPage } from "@/widgets/page/KsPage";
import { companyWhyAny } from "../companyWhy";
import { noCompany } from "../noCompany";
import { describeDays, FOREVER } from "./amounts";
import { DataDeviceRow } from "./DataDeviceRow";
import { EffectiveRetention, type DataDevice, type DataOverview } from "./DataOverview";
import { shownJobs } from "./dataWording";
import { JobRow } from "./JobRow";
import { StorageCard } from "./StorageCard";
import { useCompanyData } from "./useCompanyData";
import { useDataActions } from "./useDataActions";

/** What the company's devices have stored, how long it is kept, and deleting it. */
export const CompanyDataPage = () => (
  <KsPage
    title={S.cmData}
    subtitle={S.cdSubtitle}
    load={useCompanyData()}
    why={companyWhyAny}
    instead={noCompany}
  >
    {(overview) => <Overview overview={overview} />}
  </KsPage>
);

/**
 * Kept outside the component so that EndlessList gets the same function at each render.
 */
const idOf = ({ deviceId }: DataDevice) => deviceId;

/**
 * The groups for jobs and for deletion vanish when they have nothing to offer, while the group of
 * devices stays and says in one row that there are none.
 */
const Overview = ({ overview }: { overview: DataOverview }) => {
  // canEdit governs the company's period and the opening of a device. Deleting everything depends
  // on a separate right, canDeleteAll, and on there being at least one device.
  const { cap, devices, jobs, canEdit } = overview;
  const actions = useDataActions(overview);
  // useDataActions builds a new openDevice at each render, and DataDeviceRow compares onOpen by
  // identity. Without a steady function each poll would draw all the mounted rows again, even
  // where no device changed.
  const openDevice = useSteady(actions.openDevice);
  // Renders the rows in view first, and those beyond them a moment later.
  const ahead = useDeferredValue(400, 0);
  return (
    <>
      <StorageCard overview={overview} onMeasure={actions.measure} />
      <KsGroup title={S.cdHowLong}>
        <KsRow
          title={S.cdWholeCompany}
          subtitle={EffectiveRetention.sentence(overview.effective)}
          icon={HistoryIcon}
          onTap={canEdit ? actions.pickForCompany : undefined}
        />
      </KsGroup>
      {cap !== FOREVER && <KsNote text={S.cdPlanKeeps(describeDays(cap))} />}
      {!overview.sweepEnabled && (
        <KsNote boxed icon={PauseIcon} color={Ks.palette.warning} text={S.cdPaused} />
      )}
      {jobs.length > 0 && (
        <KsGroup title={S.cdWorking}>
          {shownJobs(jobs).map((job) => (
            <JobRow key={job.id} job={job} onStop={() => actions.stop(job)} />
          ))}
        </KsGroup>
      )}
      <KsGroup title={S.cdDevicesN(devices.length)}>
        {devices.length === 0 ? (
          <KsRow title={S.cdNoDevices} />
        ) : (
          <EndlessList items={devices} keyOf={idOf} gap={0} rowHeight={81} ahead={ahead}>
            {(device, index) => (
              <DataDeviceRow
                device={device}
                isFirst={index === 0}
                onOpen={canEdit ? openDevice : undefined}
              />
            )}
          </EndlessList>
        )}
      </KsGroup>
      {overview.canDeleteAll && devices.length > 0 && (
        <KsGroup title={S.cdDanger}>
          <KsRow
            danger
            title={S.cdDeleteAll}
            subtitle={S.cdDeleteAllBody}
            icon={DeleteIcon}
            onTap={actions.deleteAll}
          />
        </KsGroup>
      )}
    </>
  );
};
