/*
 * Turns the options and readings of a fleet tile into machines with a state, a text and a colour,
 * and into one headline for them all. Rows are made first, then joined with readings, then counted
 * and sorted. The functions are pure and hold no state, so the tile can run them at every render.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { AppBinding } from "../../design/AppBinding";
import { bandColor, bandLabel } from "../../math/bands";
import type { AppReading } from "../../live/AppLive";
import { isOn, readText } from "../../values/codec";
import { unknownGrey } from "../../values/colors";
import { saidText } from "../../values/words";

export interface FleetRow {
  /**
   * The index in the options. It finds the row's reading and stays the same after sorting.
   */
  readonly place: number;
  readonly name: string;
  readonly bind: AppBinding;
}

export const fleetRowsOf = (opts: JsonObject): FleetRow[] =>
  read.objects(opts["rows"]).map((json, place) => {
    const bind = AppBinding.fromJson(json);
    // Falls back from the label to the device's name, then to the channel, so that a chip has a
    // name where possible.
    return { place, bind, name: read.text(json["label"]) ?? bind.deviceName ?? bind.channel ?? "" };
  });

export interface Machine extends FleetRow {
  readonly state: "raised" | "calm" | "quiet";
  readonly text: string;
  readonly color: string;
}

export const machineOf = (row: FleetRow, reading: AppReading | undefined): Machine => {
  const { bind } = row;
  const value = reading?.value;
  const word = readText(bind, value);
  const isRaised = isOn(bind, value);
  // A machine that reports only "ERR" must not look calm, unless the design has a name for that.
  const isUnclear = !isRaised && /^err(or)?$/i.test(word) && !bind.stateMap.has(word);
  // Zero and false are values and go on; just null, undefined and an unclear error make a machine
  // quiet.
  if (value == null || isUnclear) {
    const text = word || saidText(reading) || S.avNothingReported;
    return { ...row, state: "quiet", text, color: unknownGrey };
  }
  const state = isRaised ? "raised" : "calm";
  return { ...row, state, text: bandLabel(bind, word), color: bandColor(bind, word) };
};

/** All is clear only when every machine says so. */
export const fleetSummary = (machines: readonly Machine[], opts: JsonObject) => {
  // Raised goes before quiet, and quiet before calm. Of five machines with one raised and two
  // quiet, the headline says one of five is raised; once that clears, it says three of five
  // report. An empty list would count as calm, so the tile handles that case before it shows a
  // headline.
  const count = (wanted: Machine["state"]) => machines.filter(({ state }) => state === wanted).length;
  const [all, raised, quiet] = [machines.length, count("raised"), count("quiet")];
  const sum = (state: Machine["state"], headline: string) => ({ state, headline, quiet });
  if (raised > 0)
    return sum("raised", S.avRaisedOf(raised, all, read.text(opts["alarmWord"]) ?? S.avInAlarm));
  if (quiet > 0) return sum("quiet", S.avReportingOf(all - quiet, all));
  return sum("calm", read.text(opts["okWord"]) ?? S.avAllClear);
};

/**
 * Sorts a copy, and stably: within the raised and within the others, the order of the options
 * stays.
 */
export const raisedFirst = (machines: readonly Machine[]): Machine[] =>
  machines.toSorted((a, b) => Number(b.state === "raised") - Number(a.state === "raised"));
