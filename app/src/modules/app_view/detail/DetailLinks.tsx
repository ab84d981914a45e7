/*
 * Offers the ways out of a tile's detail page: its device, a schedule for its output and an alert
 * on its value. The two automation rows open the same editor with different presets, built from
 * the tile's binding, limits and latest reading. The schedule needs permission to control and a
 * channel that is an output; the alert needs a subject and a binding with a past.
 */
import AlertIcon from "~icons/material-symbols/add-alert-outline-rounded";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import ScheduleIcon from "~icons/material-symbols/schedule-outline-rounded";
import { Ks, KsGroup, KsRow } from "@/config/themes";
import { S } from "@/generated/S";
import { newAutomationPath } from "@/modules/automation/editor/preset";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import type { AppWidget } from "../design/AppWidget";
import type { AppLive } from "../live/AppLive";
import { appOutputOf } from "../values/codec";
import { appLabelOf } from "../values/words";
import { wordsOfKind } from "./onOffWords";
import { hasPast, limitsOf, reportedWhenOn, type Subject } from "./subject";

interface Props {
  widget: AppWidget;
  live: AppLive;
  deviceId: string;
  subject: Subject | undefined;
  control: boolean;
}

/** Where people go from a tile: to its device, or to an automation that starts from it. */
export const DetailLinks = ({ widget, live, deviceId, subject, control }: Props) => {
  // The empty default gives the output lookup and the alert a string even when the binding names
  // no channel.
  const { deviceName, channel = "" } = widget.bind;
  const output = appOutputOf(channel);
  // An alert holds one condition, so the first limit is taken. A tile without limits leaves `op`
  // and `value` undefined in the preset.
  const [limit] = limitsOf(widget);
  // A function, so that the reading is looked up on the tap and not at render time.
  const whenOn = () => reportedWhenOn(widget.bind, live.reading(widget.bind.key)?.value, wordsOfKind(widget));
  // Compares with what the device reports, not with the converted number on the tile. A first
  // limit of ">" with 25 reported gives `op` ">" and `value` "25"; a switching tile instead asks
  // for equality with its "on" value.
  const alert = () => ({
    kind: "device",
    readingKey: channel,
    title: appLabelOf(widget),
    ...(subject === "switching"
      ? { op: "==", value: whenOn() }
      : { op: limit?.op, value: limit?.reported.toString() }),
  });
  // The preset is spread last, so a field of the same name in it wins over the tile's device.
  const automate = (preset: object) => navigateTo(newAutomationPath({ deviceId, deviceName, ...preset }));
  return (
    <KsGroup>
      <KsRow
        icon={DeviceIcon}
        title={S.avOpenDevice}
        subtitle={deviceName}
        onTap={() => navigateTo(pathTo("/devices/device/:id", { id: deviceId }))}
      />
      {control && output && (
        <KsRow
          icon={ScheduleIcon}
          tint={Ks.palette.violet}
          title={S.avScheduleThis}
          onTap={() => automate({ kind: "schedule", output: String(output.index) })}
        />
      )}
      {subject && hasPast(widget.bind) && (
        <KsRow
          icon={AlertIcon}
          tint={Ks.palette.warning}
          title={S.avAlertMe}
          onTap={() => automate(alert())}
        />
      )}
    </KsGroup>
  );
};
