/*
 * Builds two zones that only show values: gauges and numeric readings in one, two-state sensors in
 * the other. Nothing is fitted to the devices here. There are more kinds of tile than channels, so
 * many tiles borrow a channel that stands for something else, and some adjust it with a scale or
 * an offset. Tiles that share a channel therefore move together.
 */
import type { Devices } from "../../device/devices";
import { inLines, reading, zone } from "../designing";

export function readingsZone(devices: Devices) {
  // The variables take the devices in the order of the names, so both lists have to change
  // together.
  const [line, chill, office, meter] = ["KC8-1001", "KT1-4001", "KT1-4002", "KM3-5001"].map((name) =>
    devices.named(name),
  );
  // The entries leave out `type`, which the `map` at the end adds to each. Limits normally rise
  // from `warn` to `crit`; the battery has `invert` because low values are the bad ones, so its
  // `warn` of 30 lies above its `crit` of 15.
  const gauges = [
    {
      label: "Air pressure",
      bind: reading(line, "adc1"),
      opts: { max: 10, warn: 7, crit: 8.5, unit: "bar" },
    },
    { label: "Belt speed", bind: reading(line, "adc2"), opts: { max: 40, unit: "m/min" } },
    {
      label: "Sensor battery",
      bind: reading(chill, "battery"),
      opts: { warn: 30, crit: 15, invert: true, unit: "%" },
    },
    {
      label: "Office air",
      bind: reading(office, "co2"),
      opts: { min: 300, max: 1500, warn: 420, crit: 1200, unit: "ppm" },
    },
  ].map((gauge) => Object.assign(gauge, { type: "gauge" }));
  // `scale` and `offset` belong to the binding, so they stand beside the spread reading and not in
  // `opts`. Belt drive and bearing both use "adc2": at a raw 30 the first shows 60 and the second
  // 3. "Rinse water" adds 1.5 to the air pressure, and "Water used" takes a tenth of the count
  // that "Forklift" shows whole.
  const readings = [
    { type: "thermo", label: "Chill room", bind: reading(chill, "temperature"), opts: { warn: 3, crit: 7 } },
    { type: "humidity", label: "Humidity", bind: reading(chill, "humidity") },
    { type: "value", label: "Power", bind: reading(meter, "addon1_power"), opts: { unit: "W", decimals: 0 } },
    { type: "energymeter", label: "Energy", bind: reading(meter, "addon1_energy"), opts: { decimals: 0 } },
    { type: "co2", label: "CO₂", bind: reading(office, "co2") },
    { type: "gas", label: "Vapours", bind: reading(office, "voc"), opts: { unit: "ppb" } },
    { type: "lux", label: "Daylight", bind: reading(office, "lux") },
    { type: "flowmeter", label: "Water inlet", bind: reading(line, "sensor3") },
    { type: "drive", label: "Belt drive", bind: { ...reading(line, "adc2"), scale: 2 } },
    { type: "vibration", label: "Bearing", bind: { ...reading(line, "adc2"), scale: 0.1 } },
    { type: "ph", label: "Rinse water", bind: { ...reading(line, "adc1"), offset: 1.5 } },
    { type: "tds", label: "Dissolved solids", bind: reading(chill, "voc") },
    { type: "watermeter", label: "Water used", bind: { ...reading(line, "counter2"), scale: 0.1 } },
    { type: "soilmoisture", label: "Lawn", bind: reading(office, "humidity") },
    { type: "raingauge", label: "Rain", bind: reading(office, "pm25") },
    { type: "windspeed", label: "Wind", bind: reading(line, "sensor3") },
    { type: "fuel", label: "Generator tank", bind: reading(office, "battery") },
    { type: "odometer", label: "Forklift", bind: reading(line, "counter2") },
  ];
  // The four gauges fill one line that is three rows high, so the readings start at row 3. A fifth
  // gauge would begin a second line and `from` would have to grow with it.
  const tiles = [...inLines(gauges, 4, { rows: 3 }), ...inLines(readings, 6, { from: 3 })];
  return zone("zReadings", "Readings", tiles, { icon: "🔢" });
}

export function sensorsZone(devices: Devices) {
  const line = devices.named("KC8-1001");
  // Three tiles read "di4" and two read "di3", so each group changes at the same moment. The "do"
  // channels are the controller's outputs: switching output 7 in the zone of switches also changes
  // "Dock door" here, and output 1 changes both "Line controller" and "Forklift".
  const tiles = [
    { type: "doorsensor", label: "Hall door", bind: reading(line, "di1") },
    { type: "estop", label: "Emergency stop", bind: reading(line, "di2") },
    { type: "floatswitch", label: "Rinse tank", bind: reading(line, "di3") },
    { type: "proximity", label: "Pallet at the gate", bind: reading(line, "di4") },
    { type: "contact", label: "Dock door", bind: reading(line, "do7") },
    { type: "motion", label: "Loading bay", bind: reading(line, "di4") },
    { type: "window", label: "Skylight", bind: reading(line, "di3") },
    { type: "geofence", label: "Van in the yard", bind: reading(line, "di4") },
    { type: "plc", label: "Line controller", bind: reading(line, "do1") },
    { type: "cctv", label: "Hall camera", bind: reading(line, "do2") },
    { type: "vehicle", label: "Forklift", bind: reading(line, "do1") },
    { type: "ignition", label: "Forklift key", bind: reading(line, "do5") },
    { type: "leak", label: "Wash bay floor", bind: reading(line, "do4") },
    { type: "smoke", label: "Hall ceiling", bind: reading(line, "do6") },
  ];
  return zone("zSensors", "Sensors", inLines(tiles), { icon: "🚨" });
}
