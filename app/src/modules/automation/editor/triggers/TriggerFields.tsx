/*
 * Shows the settings of one trigger kind. TriggerFields looks up the component for the kind and
 * passes the rest of its props on. Each component reads from the shared EditorTrigger and sends
 * back only the members it changed. The caller keeps the values, so they outlast a switch to
 * another kind.
 */
import PhoneIcon from "~icons/material-symbols/my-location-outline-rounded";
import {
  KsDateField,
  KsNote,
  KsSegmented,
  KsSelect,
  KsSlider,
  KsTimeField,
  KsWeekdayField,
} from "@/config/themes";
import { S } from "@/generated/S";
import { KeyField } from "@/modules/app_view/editor/sheets/pickers/KeyField";
import { dayOf } from "@/utils/days";
import { useNow } from "@/utils/useNow";
import { DeviceField } from "@/widgets/pick/DeviceField";
import { Comparison } from "../Comparison";
import type { EditorTrigger } from "../trigger";
import { PlaceFields } from "./PlaceFields";
import { useNamedZone } from "./useNamedZone";

interface TriggerProps {
  trigger: EditorTrigger;
  /** The time zone of the hours. */
  tz: string;
  /**
   * Merges the given members into the trigger. Those of other kinds must stay as they are.
   */
  set: (part: Partial<EditorTrigger>) => void;
}

/**
 * The helper names the zone only where the hours could be misread, and is undefined otherwise. The
 * hook runs on each render of this component, as hooks must.
 */
const ScheduleFields = ({ trigger, tz, set }: TriggerProps) => (
  <>
    <KsTimeField
      label={S.aeTime}
      helper={useNamedZone(tz)}
      value={trigger.time}
      onChange={(time) => set({ time })}
    />
    <KsWeekdayField label={S.aeRepeat} value={trigger.days} onChange={(days) => set({ days })} />
  </>
);

/**
 * The limits stretch to include the stored moment. If it was yesterday, `min` is yesterday and not
 * now, so the field accepts the value it already has.
 */
const TimerFields = ({ trigger: { fireAt }, set }: TriggerProps) => {
  const now = useNow("minute");
  // A stored moment that is over, or more than a year ahead, must not keep the rest from being saved.
  return (
    <KsDateField
      withTime
      label={S.aeRunOnceAt}
      value={fireAt}
      min={Math.min(fireAt, now)}
      max={Math.max(fireAt, dayOf(now, 366) - 1)}
      onChange={(moment) => set({ fireAt: moment.getTime() })}
    />
  );
};

/**
 * Comparison reports its operator and value straight to `set`, as their names are those of the
 * trigger. The pause is kept in seconds but shown in rounded minutes: 300 reads as 5, and a stored
 * 450 as 8.
 */
const DeviceFields = ({ trigger, set }: TriggerProps) => (
  <>
    <DeviceField value={trigger.deviceId} onChange={({ id }) => set({ deviceId: id })} />
    <Comparison ofTrigger op={trigger.op} value={trigger.value} onChange={set}>
      <KeyField
        label={S.aeReading}
        deviceId={trigger.deviceId}
        value={trigger.key}
        onChange={(key) => set({ key })}
      />
    </Comparison>
    <KsSlider
      label={S.aeCooldown}
      value={trigger.cooldownSec}
      max={3600}
      step={300}
      format={(seconds) => S.auDurM(Math.round(seconds / 60))}
      onChange={(cooldownSec) => set({ cooldownSec })}
    />
  </>
);

/**
 * The segmented control works with plain strings because `event` is one: a stored trigger may hold
 * a text that is neither of the two options.
 */
const SunFields = ({ trigger, set }: TriggerProps) => (
  <>
    <KsSegmented<string>
      label={S.aeEvent}
      options={[
        { value: "sunrise", label: S.aeSunrise },
        { value: "sunset", label: S.aeSunset },
      ]}
      value={trigger.event}
      onChange={(event) => set({ event })}
    />
    <KsSlider
      label={S.aeOffset}
      value={trigger.offsetMin}
      min={-120}
      max={120}
      step={5}
      format={S.auDurM}
      onChange={(offsetMin) => set({ offsetMin })}
    />
    <PlaceFields trigger={trigger} set={set} />
  </>
);

/**
 * The option values are stored as the trigger's key, so renaming one would break the match with
 * automations that are already saved. Only the labels are free to change.
 */
const WeatherFields = ({ trigger, set }: TriggerProps) => (
  <>
    <PlaceFields trigger={trigger} set={set} />
    <Comparison ofTrigger op={trigger.op} value={trigger.value} onChange={set}>
      <KsSelect
        label={S.aeWeather}
        options={[
          { value: "temperature_2m", label: S.evTemp },
          { value: "relative_humidity_2m", label: S.evHumidity },
          { value: "precipitation", label: S.aePrecipitation },
          { value: "wind_speed_10m", label: S.aeWind },
          { value: "is_day", label: S.aeIsDay },
        ]}
        value={trigger.weatherKey}
        onChange={(weatherKey) => set({ weatherKey })}
      />
    </Comparison>
  </>
);

/**
 * The slider moves in steps of 50 metres. A new trigger's 150 lies on such a step, while a stored
 * radius may be any whole number.
 */
const GeofenceFields = ({ trigger, set }: TriggerProps) => (
  <>
    <PlaceFields trigger={trigger} set={set} />
    <KsSlider
      label={S.aeRadius}
      value={trigger.radiusM}
      min={50}
      max={2000}
      step={50}
      format={(metres) => `${metres} m`}
      onChange={(radiusM) => set({ radiusM })}
    />
    <KsSelect
      label={S.aeTriggerOn}
      options={[
        { value: "enter", label: S.aeEnter },
        { value: "leave", label: S.aeLeave },
      ]}
      value={trigger.on}
      onChange={(on) => set({ on })}
    />
    <KsNote icon={PhoneIcon} text={S.aeGeofenceNote} />
  </>
);

/**
 * Its keys define which kinds TriggerFields accepts. A new kind needs an entry here before it can
 * be passed.
 */
const fieldsOf = {
  schedule: ScheduleFields,
  timer: TimerFields,
  device: DeviceFields,
  sun: SunFields,
  weather: WeatherFields,
  geofence: GeofenceFields,
};

/**
 * Each kind has its own component, so React removes the old fields and mounts new ones when the
 * kind changes. State inside a field is lost then, but not the values, which live in the trigger.
 */
export const TriggerFields = ({ kind, ...props }: TriggerProps & { kind: keyof typeof fieldsOf }) => {
  const Fields = fieldsOf[kind];
  return <Fields {...props} />;
};
