/*
 * Shows one light in a sheet: a power switch beside the title and, once a reading has arrived,
 * sections that each show part of it. `useWled` supplies the polled reading and the commands, and
 * the sections get both from here. Where the user may not control devices `commands` is undefined,
 * and so are the handlers that would send one, which leaves the sheet for viewing. The only state
 * kept here is the chosen segment.
 */
import { useState } from "react";
import { Ks, KsChoiceChips, KsSheet, KsSwitch, modalOf } from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import type { DeviceSheetProps } from "../home/BoardSheet";
import { HubDisc, hubIcon } from "../home/HubDisc";
import sheet from "../home/sheets.module.css";
import { panelReason } from "../rpc/panelFailure";
import { useWled } from "./useWled";
import styles from "./wled.module.css";
import { WledColors } from "./WledColors";
import { hexOf, segmentOf, type WledFull, type WledSegment } from "./WledFull";
import { Effects, Level, Nightlight, Part, Presets } from "./wledParts";

export const WledSheet = ({ layer, panel, device }: DeviceSheetProps) => {
  const { light: load, commands } = useWled(panel, device);
  // Undefined until a reading has a segment. It is then set during render, which makes React
  // render again at once, and the check for undefined keeps that from looping.
  const [chosen, setChosen] = useState<number>();
  const { data } = load;
  const segment = data && segmentOf(data, chosen ?? data.mainSegment);
  // Keeps the segment that people are working on: a preset may change the main segment.
  if (segment && chosen === undefined) setChosen(segment.id);
  // The warning colour stands in until there is a segment. The disc glows only while the light is
  // on.
  const glow = segment ? hexOf(segment.primary) : Ks.palette.warning;

  // The brightness slider starts at 1, so it cannot switch the light off, and it sends `on: true`
  // along, so moving it also lights a light that is off.
  return (
    <KsSheet
      {...modalOf(layer)}
      tall
      title={
        <span className={sheet.title}>
          <HubDisc icon={hubIcon(device)} glow={data?.on ? glow : undefined} />
          <bdi>{device.name}</bdi>
        </span>
      }
      trailing={
        data && (
          <KsSwitch
            value={data.on}
            semanticLabel={device.name}
            onChanged={commands && ((on) => commands.set({ on }))}
          />
        )
      }
    >
      <div className={sheet.parts}>
        <Loaded small load={load} why={panelReason}>
          {(light) => (
            <>
              <Level
                label={S.wlBrightness}
                min={1}
                value={light.brightness}
                onCommit={commands && ((bri) => commands.set({ on: true, bri }))}
              />
              {segment && light.segments.length > 1 && (
                <Part title={S.wlSegments}>
                  <KsChoiceChips<number>
                    wrap
                    label={S.wlSegments}
                    options={light.segments.map(({ id, name }) => ({
                      value: id,
                      label: name || S.wlSegmentN(id + 1),
                    }))}
                    value={segment.id}
                    onChange={setChosen}
                  />
                  <p className={sheet.quiet}>{ledsOf(segment)}</p>
                </Part>
              )}
              <WledColors {...{ light, segment, commands }} isOpen={layer.open} />
              {segment && <Effects {...{ light, segment, commands }} />}
              <Presets {...{ light, commands }} />
              <Nightlight {...{ light, commands }} />
              <ul className={`${styles.facts} ${sheet.quiet}`}>
                {factsOf(light).map((fact) => (
                  <li key={fact}>{fact}</li>
                ))}
              </ul>
              {light.segments.length > 1 && <p className={sheet.quiet}>{S.wlSegmentsHint}</p>}
            </>
          )}
        </Loaded>
      </div>
    </KsSheet>
  );
};

/**
 * `stop` is the first LED after the segment: start 0 and stop 30 give LEDs 0 to 29, 30 in all. The
 * count never drops below 0, even if `stop` lies before `start`.
 */
const ledsOf = ({ start, stop }: WledSegment) => S.wlLedsRange(start, stop - 1, Math.max(0, stop - start));

/**
 * Leaves out facts that the light did not give. The signal is compared with undefined, so 0% is
 * still listed.
 */
const factsOf = ({ version, ledCount, powerMa, maxPowerMa, wifiSignal }: WledFull) =>
  [
    version !== "" && `${S.wlVersion} ${version}`,
    ledCount > 0 && `${S.wlLeds} ${ledCount}`,
    maxPowerMa > 0 && `${S.wlPower}: ${S.wlPowerValue(powerMa, maxPowerMa)}`,
    wifiSignal !== undefined && `${S.wlWifi} ${wifiSignal}%`,
  ].filter((fact) => fact !== false);
