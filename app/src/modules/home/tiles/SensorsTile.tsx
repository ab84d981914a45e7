/*
 * Lists the readings of the first few devices that have one. The tile loads the devices and their
 * latest values together to choose the rows, and each row then follows its own device. Having no
 * rows counts as calm, so after a failed load `Body` offers a retry instead of saying that there
 * is no sensor.
 */
import SensorsIcon from "~icons/material-symbols/thermostat-rounded";
import { Ks } from "@/config/themes";
import { together } from "@/core/data/Load";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { useKnownText } from "@/widgets/useKnownText";
import { useDevices, useLatest, useLatestOf } from "../loads";
import { readingOf, type Reading } from "./readings";
import { Body, Note, Row, Rows, Tile, Title } from "./Tile";
import { useNumericReading } from "./useNumericReading";

export const SensorsTile = () => {
  const load = together(useDevices(), useLatest());
  const [devices = [], latest = {}] = load.data ?? [];
  // Devices without a reading are dropped before the cut. If the first four of ten have none, the
  // other six still fill the list.
  const rows = devices
    .flatMap((device) => {
      const reading = readingOf(latest[device.id]);
      return reading ? { device, reading } : [];
    })
    .slice(0, 6);
  return (
    <Tile>
      <Title icon={SensorsIcon} color={Ks.palette.teal}>
        {S.whReadings}
      </Title>
      <Body load={load} isCalm={() => rows.length === 0}>
        {() =>
          rows.length === 0 ? (
            <Note>{S.whNoSensor}</Note>
          ) : (
            <Rows>
              {rows.map((row) => (
                <ReadingRow key={row.device.id} {...row} />
              ))}
            </Rows>
          )
        }
      </Body>
    </Tile>
  );
};

const ReadingRow = ({ device, reading: found }: { device: DeviceLite; reading: Reading }) => {
  // The row's own values take over once they contain a reading. Until then the one found by the
  // tile keeps icon and unit in place.
  const reading = readingOf(useLatestOf(device.id).data ?? undefined) ?? found;
  const known = useNumericReading(device.id, reading);
  return (
    <Row
      mark={
        <reading.icon
          aria-hidden
          color={known.is === "live" ? Ks.ink(Ks.palette.teal) : "var(--ks-text-lo)"}
        />
      }
      name={device.name}
      value={useKnownText(known, (value) => fixed(value) + reading.unit)}
    />
  );
};
