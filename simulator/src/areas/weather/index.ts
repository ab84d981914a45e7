/*
 * Answers weather queries from the simulator's shared weather. `current` reads the coordinates and
 * the list of keys, and `valueAt` looks up each key. Some keys can be derived from humidity, wind
 * and rain; one that is neither held nor derived refuses the whole request.
 */
import type { Context } from "hono";
import { badRequest, type Simulator } from "../../area";
import type { Weather } from "../automation/sky";
import { round } from "../device/signals";

/** Every IP address is located in the demo company's town. */
const TOWN = { latitude: 20.5937, longitude: 78.9629 };

/**
 * The public services under `/weather`: forecast, air quality and IP location. Their weather is the one that the
 * automations use. `POST /simulator/weather {weather_code: 95, pm2_5: 60}` sets it.
 */
export function weatherArea({ http, clock, weather }: Simulator & { weather: Weather }) {
  const valueAt = (key: string, lat: number, lng: number) => {
    const at = (other: string) => weather.at(other, lat, lng) ?? 0;
    const humidity = at("relative_humidity_2m");
    // At 30 degrees, 80% humidity and a wind of 12, it feels like 30 + 2 - 1 = 31, and without
    // rain the code is floor(35 / 12) = 2.
    const derived: Record<string, number> = {
      apparent_temperature: round(at("temperature_2m") + (humidity - 50) / 15 - at("wind_speed_10m") / 12, 1),
      weather_code: at("precipitation") > 0 ? 61 : Math.min(3, Math.max(0, Math.floor((humidity - 45) / 12))),
      pm2_5: round(Math.max(2, 30 - at("wind_speed_10m")), 1),
    };
    // A value that the weather holds itself goes before the derived one.
    const value = weather.at(key, lat, lng) ?? derived[key];
    if (value === undefined) throw badRequest(`There is no such value: ${key}`);
    return value;
  };

  const current = (request: Context) => {
    const query = request.req.query();
    const [latitude, longitude] = [Number(query["latitude"]), Number(query["longitude"])];
    // A missing coordinate becomes NaN, and so does the sum if either one is.
    if (Number.isNaN(latitude + longitude)) throw badRequest("A latitude and a longitude are needed");
    const values = (query["current"]?.split(",") ?? []).map(
      (key) => [key, valueAt(key, latitude, longitude)] as const,
    );
    const time = new Date(clock.now()).toISOString().slice(0, 16);
    return request.json({ latitude, longitude, current: { time, ...Object.fromEntries(values) } });
  };

  // Both paths can share a handler because the keys asked for decide the answer.
  http.get("/weather/v1/forecast", current);
  http.get("/weather/v1/air-quality", current);
  http.get("/weather/json/", (request) => request.json(TOWN));
  return {};
}
