/*
 * Shows list tiles, switches, status pills and chips, partly as live controls. Two pieces of state
 * drive them: one flag behind the switches that can be changed, and one name behind the range
 * chips. The other examples have fixed values, and their taps do nothing.
 */
import { useState } from "react";
import BellIcon from "~icons/material-symbols/notifications-rounded";
import DropIcon from "~icons/material-symbols/water-drop-rounded";
import LanguageIcon from "~icons/material-symbols/language";
import ThermostatIcon from "~icons/material-symbols/thermostat-rounded";
import {
  Ks,
  KsButton,
  KsCard,
  KsChip,
  KsIconChip,
  KsListTile,
  KsMoreButton,
  KsSectionHeader,
  KsStatusPill,
  KsSwitch,
  KsSwitchTile,
} from "@/config/themes";
import { Row } from "../Row";

export const title = "Lists and switches";

/**
 * Taken from the palette once, when the module loads, and shared by the icon chips and pills
 * below.
 */
const { accent, danger, success, violet, warning } = Ks.palette;
/**
 * Makes tiles and chips tappable without an effect, so a tap leaves the example as it was.
 */
const nothing = () => undefined;

export default function Lists() {
  // Shared by four controls: the tiles and the bare switches for "Alerts" and "Quiet hours". Quiet
  // hours is the reverse of the flag, so its handler turns the value round: switching it on passes
  // true, `alerts` becomes false, and both alert switches go off with it. Switches without
  // `onChanged` show a fixed value and don't touch this flag.
  const [alerts, setAlerts] = useState(true);
  // Holds the name of the selected chip, so one of "Hour", "Day" and "Week" is selected at a time.
  // Tapping "Week" deselects "Day" because each chip compares its own name with this value. "Year"
  // and "Irrigation" stand outside the choice.
  const [range, setRange] = useState("Day");
  return (
    <>
      <div>
        <KsSectionHeader title="Devices" trailing={<KsButton look="text">See all</KsButton>} />
        <KsCard padding={0}>
          <KsListTile
            onTap={nothing}
            withControls
            leading={<KsIconChip icon={ThermostatIcon} color={warning} />}
            title="Greenhouse sensor"
            subtitle="24.6 °C, 2 minutes ago"
            trailing={<KsMoreButton onPressed={nothing} />}
          />
          <KsListTile
            onTap={nothing}
            leading={<KsIconChip icon={DropIcon} color={accent} />}
            title="Irrigation pump with a name that is far longer than any row would like it to be"
            subtitle="North field"
            trailing={<KsStatusPill label="Online" color={success} dot />}
          />
          <KsListTile onTap={nothing} leading={<LanguageIcon />} title="Language" trailing="English" opens />
          <KsListTile title="Serial number" trailing="KS-20418" dense />
        </KsCard>
      </div>
      <KsCard padding={0}>
        <KsSwitchTile
          value={alerts}
          onChanged={setAlerts}
          secondary={<BellIcon />}
          title="Alerts"
          subtitle="Sound and vibration"
        />
        <KsSwitchTile value={!alerts} onChanged={(off) => setAlerts(!off)} title="Quiet hours" />
        <KsSwitchTile value title="Managed by your company" />
      </KsCard>
      <Row>
        <KsSwitch value={alerts} onChanged={setAlerts} semanticLabel="Alerts" />
        <KsSwitch value={!alerts} onChanged={(off) => setAlerts(!off)} semanticLabel="Quiet hours" />
        <KsSwitch value semanticLabel="Always on" />
        <KsSwitch value={false} semanticLabel="Always off" />
      </Row>
      <Row>
        <KsStatusPill label="Online" color={success} dot />
        <KsStatusPill label="Waiting" color={warning} dot />
        <KsStatusPill label="Offline" color={danger} dot />
        <KsStatusPill label="Updating" color={accent} />
        <KsStatusPill label="Shared" color={violet} />
      </Row>
      <Row>
        {["Hour", "Day", "Week"].map((name) => (
          <KsChip key={name} selected={range === name} onTap={() => setRange(name)}>
            {name}
          </KsChip>
        ))}
        <KsChip onTap={nothing} disabled>
          Year
        </KsChip>
        <KsChip onRemove={nothing} icon={DropIcon}>
          Irrigation
        </KsChip>
      </Row>
    </>
  );
}
