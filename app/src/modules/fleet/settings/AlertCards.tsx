import AlertsIcon from "~icons/material-symbols/notifications-outline-rounded";
import IdleIcon from "~icons/material-symbols/pause-circle-outline-rounded";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import { Ks, KsSlider, KsSwitchTile } from "@/config/themes";
import { S } from "@/generated/S";
import { SectionCard } from "@/widgets/cards/SectionCard";
import layout from "../security/security.module.css";
import type { SettingsForm, VehicleSettings } from "./VehicleSettings";

type Flag = Extract<keyof VehicleSettings, `alert${string}` | "notifyPush">;

export const AlertCards = ({ settings, change }: SettingsForm) => {
  const { warning, violet, accent } = Ks.palette;
  const toggle = (title: string, key: Flag) => (
    <KsSwitchTile
      dense
      contentPadding={0}
      title={title}
      value={settings[key]}
      onChanged={(on) => change({ [key]: on })}
    />
  );
  return (
    <>
      <SectionCard icon={SpeedIcon} color={warning} title={S.vsOverspeed}>
        <KsSlider
          label={S.vsOverspeedBody}
          min={30}
          max={140}
          format={S.avKmh}
          value={settings.overspeedKph}
          onChange={(overspeedKph) => change({ overspeedKph })}
        />
      </SectionCard>
      <SectionCard icon={IdleIcon} color={violet} title={S.vsIdle}>
        <KsSlider
          label={S.vsIdleBody}
          min={1}
          max={60}
          format={S.auDurM}
          value={settings.idleAlertMin}
          onChange={(idleAlertMin) => change({ idleAlertMin })}
        />
      </SectionCard>
      <SectionCard icon={AlertsIcon} color={accent} title={S.flAlerts}>
        <div>
          {toggle(S.vsOverspeedShort, "alertOverspeed")}
          {toggle(S.vsGeofence, "alertGeofence")}
          {toggle(S.vsTow, "alertTow")}
          {toggle(S.vsSos, "alertSos")}
          {toggle(S.vsIdling, "alertIdle")}
        </div>
        <div className={layout.triggers}>{toggle(S.vsPush, "notifyPush")}</div>
      </SectionCard>
    </>
  );
};
