/*
 * Asks for the details of a new report and creates it. The draft mixes two clocks: `hour` is
 * already in UTC, with labels in the phone's time, whereas `day` is the phone's weekday and is
 * converted on saving. The conversion needs both, since the hour decides whether the day shifts:
 * at an offset of -480 minutes, Sunday 7 PM is hour 3 on Monday in UTC.
 */
import { useState } from "react";
import { weekdayText } from "@/utils/days";
import { KsSelect, KsTextField, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { DeviceField } from "@/widgets/pick/DeviceField";
import type { SomeDevices } from "@/widgets/pick/useWithDevices";
import { cadences, feedKey, InsightsApi, reportKinds, type Cadence, type ReportKind } from "./InsightsApi";
import { cadenceName, clockText, kindName, reportWhy } from "./insightsWording";
import { badRecipients, recipientsOf } from "./recipients";
import { hoursOfDay, phoneOffset, utcHourNear, utcWeekdayFor } from "./reportTime";

/**
 * Counted from Sunday as 0, like the weekday of a schedule.
 */
const monday = 1;

export const showReportSheet = (devices: SomeDevices) =>
  openLayer((layer) => <ReportSheet layer={layer} devices={devices} />);

/** Shows hour and day in the phone's time zone, and sends them in UTC. */
const ReportSheet = ({ layer, devices }: { layer: LayerHandle; devices: SomeDevices }) => {
  const { backend } = useServices();
  // Fixed when the sheet opens. The preselected hour, the hour choices and the weekday sent must
  // all use one offset; if it changed in between, as with daylight saving time, the chosen hour
  // might no longer be among the options.
  const [offset] = useState(phoneOffset);
  // The device is chosen from the start, so the list passed in must not be empty.
  const blank = {
    device: devices[0],
    kind: "insights" as ReportKind,
    cadence: "daily" as Cadence,
    hour: utcHourNear(offset),
    day: monday,
    recipients: "",
  };
  const form = useForm({
    about: ["report"],
    blank,
    // Names only the first bad address. Without one the result is undefined, which lets the form
    // save; an empty field is allowed too.
    check({ recipients }) {
      const [bad] = badRecipients(recipients);
      return bad && S.igBadEmail(bad);
    },
    save: saveNew(
      ({ device, day, recipients, ...report }) =>
        InsightsApi.createReport(backend, {
          ...report,
          deviceId: device.id,
          deviceName: device.name,
          weekday: utcWeekdayFor(day, report.hour, offset),
          recipients: recipientsOf(recipients),
        }),
      {
        // Puts the existing reports into the shape of the draft. A report carries its device's
        // name but no id, so only the name can be compared.
        list: async () =>
          (await InsightsApi.feed(backend)).reports.map(({ deviceName, ...report }) => ({
            ...report,
            device: { name: deviceName },
          })),
        remove: (id) => InsightsApi.deleteReport(backend, id),
      },
    ),
    done: S.igScheduled,
    failed: (error) => reportWhy(error, S.igCreateFailed),
    reloads: [feedKey],
  });
  const { draft, field } = form;
  // Decides which time fields are shown. Hidden ones keep their draft values and are still sent,
  // so an hourly report also carries an hour and a weekday.
  const { device, cadence } = draft;

  return (
    <FormSheet layer={layer} form={form} title={S.igNew} saveLabel={S.igCreate}>
      <DeviceField
        label={S.aeDevice}
        devices={devices}
        value={device.id}
        onChange={field("device").onChange}
      />
      <KsSelect
        label={S.igKind}
        options={reportKinds.map((value) => ({ value, label: kindName(value) }))}
        {...field("kind")}
      />
      <KsSelect
        label={S.igCadence}
        options={cadences.map((value) => ({ value, label: cadenceName(value) }))}
        {...field("cadence")}
      />
      {cadence !== "hourly" && (
        <KsSelect
          label={S.igHour}
          helper={S.igTimeNote}
          options={hoursOfDay(offset).map(({ hour, minute }) => ({ value: hour, label: clockText(minute) }))}
          {...field("hour")}
        />
      )}
      {cadence === "weekly" && (
        <KsSelect
          label={S.igDay}
          options={Array.from({ length: 7 }, (_, value) => ({ value, label: weekdayText(value) }))}
          {...field("day")}
        />
      )}
      <KsTextField
        label={S.igRecipients}
        helper={S.igRecipientsHelp}
        inputMode="email"
        autoComplete="email"
        {...field("recipients")}
      />
    </FormSheet>
  );
};
