/*
 * Makes the demo gateway's devices in their starting state. `node` supplies an empty look,
 * readings and attributes, and whatever `rest` contains replaces these whole, without merging.
 * Both exports are functions that build new objects at each call, because commands change a node
 * in place and would otherwise alter the starting state.
 */
import { attribute, CAN, COVER_LIFT, FAN_MODE, HEATING_SETPOINT, LOCK_STATE, type Node, TUYA } from "./node";

const node = (name: string, model: string, caps: number, lqi: number, rest: Partial<Node>): Node => ({
  name,
  model,
  caps,
  lqi,
  look: { gangs: [] },
  readings: {},
  attributes: {},
  ...rest,
});

/**
 * The gateway's tests use positions in this list as ids: 0 is the lamp, 3 the radiator and 10 the
 * lost leak sensor, so a new device belongs at the end. Values held twice must agree, such as the
 * radiator's reading 17 and its set point, or the valve's gang and its data point 1.
 */
export const pairedNodes = (): Node[] => [
  node("Office lamp", "Colour bulb E27", CAN.switch | CAN.dim | CAN.color, 232, {
    look: { gangs: [1], level: 183, hue: 28, cct: 303 },
  }),
  node("Canteen lights", "Wall switch 3G", CAN.switch, 201, {
    look: { gangs: [0, 1, 0] },
    readings: { 13: 3840, 14: 4127 },
  }),
  node("Office blind", "Roller motor", CAN.cover, 164, { attributes: { [COVER_LIFT]: 0 } }),
  node("Office radiator", "Radiator valve", CAN.thermostat, 148, {
    readings: { 17: 2100, 18: 2040, 19: 3500, 20: 8700 },
    attributes: { [HEATING_SETPOINT]: 2100 },
  }),
  node("Store door", "Door lock", CAN.lock, 118, { readings: { 20: 6400 }, attributes: { [LOCK_STATE]: 1 } }),
  node("Hall siren", "Indoor siren", CAN.siren, 210, {}),
  node("Ceiling fan", "Fan controller", CAN.fan, 187, { attributes: { [FAN_MODE]: 1 } }),
  node("Garden valve", "Water timer", CAN.switch | CAN.tuya, 72, {
    look: { gangs: [0] },
    readings: { 9: 4100, 20: 9200 },
    attributes: { [attribute(TUYA, 1)]: 0, [attribute(TUYA, 5)]: 600 },
  }),
  node("Meeting room", "Climate sensor", CAN.sensor, 176, { readings: { 1: 2156, 2: 4700, 5: 64_200 } }),
  node("Corridor", "Motion sensor", CAN.zone, 139, { readings: { 4: 21_000, 31: 1, 37: 0 } }),
  node("Under the sink", "Leak sensor", CAN.zone, 41, { isLost: true, readings: { 33: 0, 38: 1 } }),
];

/** Waits in pairing mode. */
export const newLamp = (): Node =>
  node("", "Dimmable bulb E14", CAN.switch | CAN.dim, 240, { look: { gangs: [1], level: 254 } });
