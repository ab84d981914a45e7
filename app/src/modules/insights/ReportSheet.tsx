import { useState } from "react";
import { KsSelect, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { FormSheet } from "@/widgets/form/FormSheet";
import { DeviceField } from "@/widgets/pick/DeviceField";
import { cadences, feedKey, InsightsApi, reportKinds, type Cadence, type ReportKind } from "./InsightsApi";
import { cadenceName, clockText, kindName, reportWhy, weekdayText } from "./insightsWording";
import { badRecipients, recipientsOf } from "./recipients";
import { hoursOfDay, phoneOffset, utcHourNear, utcWeekdayFor } from "./reportTime";

type Devices = readonly [DeviceLite, ...DeviceLite[]];

const monday = 1;

export const showReportSheet = (devices: Devices) =>
  openLayer((layer) => <ReportSheet layer={layer} devices={devices} />);

/** Asks for time and day as the phone has them, and sends them in UTC. */
const ReportSheet = ({ layer, devices }: { layer: LayerHandle; devices: Devices }) => {
  const { backend } = useServices();
  const [offset] = useState(phoneOffset);
  const [device, setDevice] = useState(devices[0]);
  const [kind, setKind] = useState<ReportKind>("insights");
  const [cadence, setCadence] = useState<Cadence>("daily");
  const [utcHour, setUtcHour] = useState(utcHourNear(offset));
  const [day, setDay] = useState(monday);
  const [recipients, setRecipients] = useState("");

  const check = () => {
    const [bad] = badRecipients(recipients);
    return bad && S.igBadEmail(bad);
  };
  const save = () =>
    InsightsApi.createReport(backend, {
      deviceId: device.id,
      deviceName: device.name,
      kind,
      cadence,
      hour: utcHour,
      weekday: utcWeekdayFor(day, utcHour, offset),
      recipients: recipientsOf(recipients),
    });

  return (
    <FormSheet
      layer={layer}
      title={S.igNew}
      saveLabel={S.igCreate}
      check={check}
      onSave={save}
      failure={(error) => reportWhy(error, S.igCreateFailed)}
      done={S.igScheduled}
      reloads={[feedKey]}
      adds={{ deviceName: device.name, kind, cadence, hour: utcHour, day, recipients }}
    >
      <DeviceField label={S.aeDevice} devices={devices} value={device.id} onChange={setDevice} />
      <KsSelect
        label={S.igKind}
        options={reportKinds.map((value) => ({ value, label: kindName(value) }))}
        value={kind}
        onChange={setKind}
      />
      <KsSelect
        label={S.igCadence}
        options={cadences.map((value) => ({ value, label: cadenceName(value) }))}
        value={cadence}
        onChange={setCadence}
      />
      {cadence !== "hourly" && (
        <KsSelect
          label={S.igHour}
          helper={S.igTimeNote}
          options={hoursOfDay(offset).map(({ hour, minute }) => ({ value: hour, label: clockText(minute) }))}
          value={utcHour}
          onChange={setUtcHour}
        />
      )}
      {cadence === "weekly" && (
        <KsSelect
          label={S.igDay}
          options={Array.from({ length: 7 }, (_, value) => ({ value, label: weekdayText(value) }))}
          value={day}
          onChange={setDay}
        />
      )}
      <KsTextField
        label={S.igRecipients}
        helper={S.igRecipientsHelp}
        inputMode="email"
        dir="ltr"
        autoCapitalize="none"
        autoComplete="email"
        spellCheck={false}
        value={recipients}
        onChange={setRecipients}
      />
    </FormSheet>
  );
};
