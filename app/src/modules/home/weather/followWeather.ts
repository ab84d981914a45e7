import type { WeatherService } from "./WeatherService";

const reloadAfter = 1_200_000;

/** Keeps the weather fresh until `stop`. After a failure it retries in 15 seconds, then 30, and so on up to 240. */
export const followWeather = (service: Pick<WeatherService, "current">) => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isStopped = false;

  const load = async (attempt = 0) => {
    const record = await service.current({ force: attempt > 0 });
    if (isStopped) return;
    clearTimeout(timer);
    timer = record
      ? setTimeout(() => void load(), reloadAfter)
      : setTimeout(() => void load(attempt + 1), 15_000 * 2 ** Math.min(attempt, 4));
  };

  void load();
  return {
    stop(this: void) {
      isStopped = true;
      clearTimeout(timer);
    },
  };
};
