/*
 * Shows one device in a sheet: power first, then its other controls, the raw details, a way to the
 * advanced sheet, and its readings. With several gangs, each endpoint gets a switch that sends its
 * own command while the sheet stays open. With a single gang, the switch sends nothing itself but
 * closes the sheet with the wanted state, which the opener has to act on.
 */
import CodeIcon from "~icons/material-symbols/code-rounded";
import TuneIcon from "~icons/material-symbols/tune-rounded";
import { KsButton, KsSheet, KsSwitchTile, modalOf, openLayer, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { Readings } from "../Readings";
import { ZbDevice } from "../ZbStatus";
import { displayName } from "../zigbeeWording";
import { AdvancedSheet } from "./AdvancedSheet";
import { Controls, Gang, type OfDevice } from "./Controls";
import styles from "./ControlSheet.module.css";
import { Section } from "./parts";
import { RawDetails } from "./RawDetails";

/** The most that Zigbee allows. */
const mostEndpoints = 240;

/** One device. The power switch closes the sheet, because the tile shows the outcome. */
export function ControlSheet({ layer, ...of }: OfDevice & { layer: LayerHandle<boolean> }) {
  const { device } = of;
  // `gangs` comes from the gateway's reply, so it is capped before switches are made from it: 300
  // gives 240 switches, for endpoints 1 to 240.
  const { gangs, onoff, meas } = device;
  // Changes only the icon and the label of the advanced button; the same sheet opens either way.
  const isTuya = ZbDevice.has(device, "tuya");
  return (
    <KsSheet {...modalOf(layer)} title={displayName(device)} subtitle={device.model || S.zbDevice}>
      {gangs > 1
        ? Array.from({ length: Math.min(gangs, mostEndpoints) }, (_, at) => (
            <Gang key={at} {...of} ep={at + 1} />
          ))
        : onoff !== -1 && (
            <KsSwitchTile
              title={S.zbPower}
              contentPadding={0}
              value={onoff === 1}
              onChanged={(on) => layer.close(on)}
            />
          )}
      <Controls {...of} />
      <RawDetails device={device} />
      <KsButton
        look="text"
        className={styles.advanced}
        icon={isTuya ? TuneIcon : CodeIcon}
        onClick={() => void openLayer((above) => <AdvancedSheet layer={above} {...of} />)}
      >
        {isTuya ? S.zbTuyaAdvanced : S.zbRawAdvanced}
      </KsButton>
      {meas.length > 0 && (
        <Section title={S.whReadings}>
          <Readings meas={meas} between=": " />
        </Section>
      )}
    </KsSheet>
  );
}
