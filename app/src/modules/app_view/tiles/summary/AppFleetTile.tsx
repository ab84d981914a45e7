/*
 * Sums up a group of machines in one headline and lists them as chips, the raised ones first. The
 * options become rows, each row is joined with its live reading into a machine, and the machines
 * give both the summary and the chips. A tap on a chip can pick its device, open a zone, or both.
 */
import { useMemo, type CSSProperties } from "react";
import QuietIcon from "~icons/material-symbols/block-outline";
import CalmIcon from "~icons/material-symbols/check-circle-rounded";
import MachinesIcon from "~icons/material-symbols/precision-manufacturing-outline-rounded";
import RaisedIcon from "~icons/material-symbols/warning-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { useReadings } from "../../live/useReading";
import { AppSurface } from "../frame/AppTile";
import { TileHead, TileSay } from "../frame/TileHead";
import { Scrolling } from "../text/Scrolling";
import type { TileProps } from "../TileProps";
import styles from "./AppFleetTile.module.css";
import { fleetRowsOf, fleetSummary, machineOf, raisedFirst, type Machine } from "./fleetWording";

/**
 * Needs an entry for each state a summary can have. Chips don't use it: they bring their own
 * colour.
 */
const looks = {
  raised: { Icon: RaisedIcon, color: Ks.palette.danger },
  calm: { Icon: CalmIcon, color: Ks.palette.success },
  quiet: { Icon: QuietIcon, color: "#8a93a6" },
};

/**
 * The cast is needed because React's style type doesn't know custom properties.
 */
const tinted = (color: string) => ({ "--color": color, "--ink": Ks.ink(color) }) as CSSProperties;

/**
 * It is a button only if a tap does something; otherwise a plain span, so that no dead control
 * takes the focus. The chip prints just the name, so the title carries the state's text.
 */
const MachineChip = ({ machine, onTap }: { machine: Machine; onTap: (() => void) | undefined }) => {
  const { name, text, state, color } = machine;
  const title = `${name} — ${text}`;
  const look = { className: styles.chip, "data-state": state, style: tinted(color), title };
  return onTap ? (
    <button type="button" {...look} aria-label={title} onClick={onTap}>
      <bdi>{name}</bdi>
    </button>
  ) : (
    <span {...look}>
      <bdi>{name}</bdi>
    </span>
  );
};

export const AppFleetTile = ({ widget: { opts, style }, live, nav }: TileProps) => {
  // Bindings are parsed again only when the options change, not with each reading.
  const rows = useMemo(() => fleetRowsOf(opts), [opts]);
  const readings = useReadings(
    live,
    rows.map(({ bind }) => bind.key),
  );
  // The keys were passed in row order, so a row's place is also the index of its reading.
  const machines = rows.map((row) => machineOf(row, readings[row.place]));
  const { state, headline, quiet } = fleetSummary(machines, opts);
  const { Icon, color } = looks[state];

  const zoneId = read.text(opts["navTo"]);
  // Gives no handler without navigation, or if there is neither a zone nor a device to open.
  const tapOf = ({ bind: { deviceId } }: Machine) => {
    if (!nav || (!zoneId && !deviceId)) return undefined;
    // The device is picked before the zone opens. A machine without a device just opens the zone.
    return () => {
      if (deviceId) nav.pick(deviceId);
      if (zoneId) nav.go(zoneId);
    };
  };

  // The count of quiet machines stays in the head even when the headline is about raised ones.
  // Chips are keyed by place, so they keep their identity when a raised machine moves to the
  // front.
  return (
    <AppSurface className={styles.tile}>
      <TileHead title={style.label}>{quiet > 0 && <span>{S.avQuiet(quiet)}</span>}</TileHead>
      {machines.length === 0 ? (
        <TileSay icon={MachinesIcon}>{S.avNoRows}</TileSay>
      ) : (
        <>
          <div className={styles.summary} style={tinted(color)}>
            <Icon />
            <p>
              <strong>{headline}</strong>
              <span>{S.avMachines(machines.length)}</span>
            </p>
          </div>
          <Scrolling>
            <div className={styles.chips}>
              {raisedFirst(machines).map((machine) => (
                <MachineChip key={machine.place} machine={machine} onTap={tapOf(machine)} />
              ))}
            </div>
          </Scrolling>
        </>
      )}
    </AppSurface>
  );
};
