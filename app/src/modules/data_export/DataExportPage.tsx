/*
 * Lets people choose a device, a time window and keys, and exports the readings as CSV or PDF. The
 * form holds these choices and loads the keys of the chosen device, while `useExport` runs the
 * export and keeps its outcome. Each changed choice clears that outcome, because it describes a
 * file made from the former ones. The buttons take a snapshot of the choices when pressed.
 */
import { useState } from "react";
import DoneIcon from "~icons/material-symbols/check-circle-outline-rounded";
import CsvIcon from "~icons/material-symbols/download-rounded";
import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import PdfIcon from "~icons/material-symbols/picture-as-pdf-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsButton, KsCard, KsFieldRow, KsNote, KsStack } from "@/config/themes";
import { useAllDevices } from "@/core/data/useAllDevices";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchTimeseriesKeys } from "@/utils/services/brand/lookUps";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { reveal } from "@/widgets/page/reveal";
import { DeviceField } from "@/widgets/pick/DeviceField";
import styles from "./DataExportPage.module.css";
import type { ExportFormat } from "./exportTelemetry";
import { KeysField } from "./KeysField";
import { effectiveRange, type TimeWindow } from "./TimeWindow";
import { TimeWindowField } from "./TimeWindowField";
import { useExport } from "./useExport";

/**
 * The form is rendered with the loaded list, so its state can start with the first device.
 */
export function DataExportPage() {
  const devices = useAllDevices();
  return (
    <KsPage title={S.dxeTitle}>
      <Loaded load={devices} skeleton="form" failedTitle={S.dxeNoDevices}>
        {(all) => <ExportForm devices={all} />}
      </Loaded>
    </KsPage>
  );
}

/**
 * Looked up by the outcome's kind and spread into the note, so the names must match the props of
 * `KsNote`.
 */
const outcomeLooks = {
  done: { icon: DoneIcon, color: Ks.palette.success },
  capped: { icon: WarningIcon, color: Ks.palette.warning },
  failed: { icon: ErrorIcon, color: Ks.palette.danger },
};

function ExportForm({ devices }: { devices: readonly DeviceLite[] }) {
  // Undefined when there are no devices; then no keys are loaded and both buttons stay disabled.
  const [device, setDevice] = useState(devices[0]);
  const [window, setWindow] = useState<TimeWindow>({ kind: "day" });
  // Undefined until people change the selection, which means all keys. An empty array means that
  // they cleared it.
  const [chosenKeys, setChosenKeys] = useState<readonly string[]>();
  const { running, outcome, start, clearOutcome } = useExport();
  const keys = useLoad({
    key: ["exportKeys", device?.id],
    // The empty id is never requested, since `enabled` holds the load back without a device.
    load: async ({ client }) => (await fetchTimeseriesKeys(client, device?.id ?? "")).toSorted(),
    enabled: device !== undefined,
    forget: true,
  });
  // Ends with an error as well as with data, so a failed load doesn't leave the buttons looking as
  // if they were waiting.
  const isReading = device !== undefined && keys.data === undefined && keys.error === undefined;
  const selected = chosenKeys ?? keys.data ?? [];

  const choose = (chosen: DeviceLite) => {
    setDevice(chosen);
    // The keys belong to the former device. Back at undefined, the selection becomes all keys of
    // the new one.
    setChosenKeys(undefined);
    clearOutcome();
  };
  const exportAs = (format: ExportFormat) => ({
    busy: running === format,
    disabled: running !== undefined || selected.length === 0 || !effectiveRange(window),
    onClick() {
      // Worked out again at the click, because a preset ends now: the range from the last render
      // may be minutes old.
      const range = effectiveRange(window);
      if (device && range) void start({ format, device, keys: selected, range });
    },
  });

  return (
    <KsStack>
      <KsCard gap={12}>
        <KsFieldRow least={17}>
          <DeviceField
            devices={devices}
            value={device?.id}
            name={device?.name}
            placeholder={S.scChooseDevice}
            onChange={choose}
          />
          <TimeWindowField
            value={window}
            onChange={(chosen) => {
              setWindow(chosen);
              clearOutcome();
            }}
          />
        </KsFieldRow>
        <KeysField
          keys={device && keys}
          selected={selected}
          onChange={(chosen) => {
            setChosenKeys(chosen);
            clearOutcome();
          }}
        />
      </KsCard>
      <KsStack className={isReading ? styles.waiting : undefined}>
        <KsFieldRow>
          <KsButton icon={CsvIcon} {...exportAs("csv")}>
            {S.dxeCsv}
          </KsButton>
          <KsButton look="outlined" icon={PdfIcon} {...exportAs("pdf")}>
            {S.dxePdf}
          </KsButton>
        </KsFieldRow>
        <p className={styles.summary}>{S.dxeSelected(selected.length)}</p>
        <output className={styles.outcome}>
          {outcome && (
            <div ref={reveal}>
              <KsNote boxed {...outcomeLooks[outcome.kind]} text={outcome.lines.join("\n")} />
            </div>
          )}
        </output>
      </KsStack>
    </KsStack>
  );
}
