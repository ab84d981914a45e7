import { useStore } from "zustand";
import { inTime } from "@kestrin/client";
import { settings } from "@/config/settings";
import { useServices, type Services } from "@/core/context/services";
import { serverFetch } from "@/platform/net/http";
import { askForPosition, currentPosition, positionAccess } from "@/platform/position";
import { passedSince } from "@/utils/passedSince";
import { perStay } from "@/utils/services/account/perStay";
import { WeatherService } from "./WeatherService";

/** As long ago as the phone can count: whatever position it knew last will do. */
const anyAge = 2 ** 31 - 1;

let hasAsked = false;

/** Nobody may be there to answer, and a wall must not ask again every few minutes. */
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

/** Where its age isn't told, that of this morning would pass for the weather of now. */
export const useSky = () => {
  const { record } = useWeather();
  return record && passedSince(record.fetchedAt) < 2 * 3_600_000 ? record : undefined;
};

export const useWeather = () => useStore(weatherService(useServices()).state);
