import { useStore } from "zustand";
import { inTime } from "@kestrin/client";
import { settings } from "@/config/settings";
import { useServices, type Services } from "@/core/context/services";
import { serverFetch } from "@/platform/net/http";
import { askForPosition, currentPosition, positionAccess } from "@/platform/position";
import { passedSince } from "@/utils/passedSince";
import { perStay } from "@/utils/services/account/perStay";
import { WeatherService } from "./WeatherService";

/** The largest value there is: any earlier position will do. */
const anyAge = 2 ** 31 - 1;

let hasAsked = false;

/** Asks only once, and not for long: a wall must not repeat the question, and perhaps nobody is there to answer. */
const position = async () => {
  const access = hasAsked ? positionAccess() : askForPosition();
  hasAsked = true;
  if ((await inTime(access, 15_000)) !== "granted") throw new Error("The position is not to be had");
  return currentPosition({ timeout: 8000, maximumAge: anyAge });
};

export const weatherService = perStay(
  ({ storage }: Pick<Services, "storage">, stay) =>
    new WeatherService({ stay, storage, fetch: serverFetch, position, hosts: settings }),
);

/** For views that don't show its age: undefined after two hours, so that old weather doesn't pass for the present. */
export const useSky = () => {
  const { record } = useWeather();
  return record && passedSince(record.fetchedAt) < 2 * 3_600_000 ? record : undefined;
};

export const useWeather = () => useStore(weatherService(useServices()).state);
