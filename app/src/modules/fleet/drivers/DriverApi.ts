/*
 * Reads and saves the drivers of the fleet. JSON from the backend passes through readDriver or
 * readScores, which fill the gaps, so the pages can use the fields without checking for undefined.
 * The list is kept under driversKey, which the edit form names too, to have the list loaded again
 * after a save.
 */
import type { JsonObject } from "@kestrin/client";
import { useLoad } from "@/core/data/useLoad";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { fetchList } from "../data/FleetMeta";

/** Each from 0 to 100. */
export type Scores = Readonly<ReturnType<typeof readScores>>;

/**
 * The part of a driver that people type; the scores and the id are not among it.
 */
export interface Particulars {
  readonly name: string;
  readonly phone: string;
  readonly license: string;
}

export interface Driver extends Scores, Particulars {
  readonly id: string;
}

/**
 * A score that is missing or unreadable counts as 100, so a driver without data ranks at the top,
 * not at the bottom. The type Scores is derived from this result, so a score added here appears
 * there too.
 */
const readScores = (json: JsonObject) => ({
  score: read.decimal(json["score"]) ?? 100,
  scoreSpeed: read.decimal(json["scoreSpeed"]) ?? 100,
  scoreHarsh: read.decimal(json["scoreHarsh"]) ?? 100,
  scoreIdle: read.decimal(json["scoreIdle"]) ?? 100,
});

/**
 * Accepts an empty object as well: the result has empty texts and scores of 100. DriverSheet uses
 * that as the base for a newly added driver.
 */
export const readDriver = (json: JsonObject): Driver => ({
  id: read.asText(json["id"]) ?? "",
  name: read.asText(json["name"]) ?? "",
  phone: read.asText(json["phone"]) ?? "",
  license: read.asText(json["license"]) ?? "",
  ...readScores(json),
});

export const driversKey = ["fleet", "drivers"];

export const fetchDrivers = async (backend: KestrinBackend) =>
  (await fetchList(backend, "drivers")).map(readDriver);

export const useDrivers = () => useLoad({ key: driversKey, load: ({ backend }) => fetchDrivers(backend) });

/**
 * Covers 30 days. Just the scores are kept from an entry, so its place in the array is what is
 * left to tell when it was.
 */
export async function fetchScoreHistory(backend: KestrinBackend, id: string): Promise<Scores[]> {
  const reply = await backend.get(path`/api/fleet/drivers/${id}/score-history?days=30`);
  return read.objectsIn(reply, "history").map(readScores);
}

/** Without an id it adds one. */
export function saveDriver(backend: KestrinBackend, id: string | undefined, typed: Particulars) {
  // Trimmed here, so callers can pass the texts as they were typed.
  const body = { name: typed.name.trim(), phone: typed.phone.trim(), license: typed.license.trim() };
  return id === undefined
    ? backend.post("/api/fleet/drivers", body)
    : backend.put(path`/api/fleet/drivers/${id}`, body);
}
