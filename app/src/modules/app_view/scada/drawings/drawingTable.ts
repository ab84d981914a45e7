/*
 * Maps each drawn kind to its component and, where that isn't square, to the height of its
 * coordinate system. AppSymbolTile looks up a widget's type here and builds the viewBox from the
 * entry.
 */
import type { ComponentType } from "react";
import type { KindOf } from "../../kinds/catalogue";
import { Compressor, Conveyor, Mixer, Motor, MotorPicture, Pump, ScrewConveyor } from "./machines";
import type { DrawingProps } from "./parts";
import { SolarPanel, Transformer, WindTurbine } from "./power";
import { Boiler, Chiller, CoolingTower, Filter, HeatExchanger, Instrument } from "./process";
import { OverheadTank, Pool, Silo, SumpTank, Tank, Vessel } from "./tanks";
import { BallValve, CheckValve, ControlValve, Valve } from "./valves";

/** Pipes and pictures take the shape of their box instead. */
export type DrawnKind = Exclude<KindOf<"symbol">, "pipe" | "image">;

/**
 * The Record type makes the compiler demand an entry for any kind added to DrawnKind. A height has
 * to cover what its component draws: Tank's base ends at y 135, so it needs 140, while Pool ends
 * at 83 and fits the default 100.
 */
export const drawingTable: Record<
  DrawnKind,
  readonly [drawing: ComponentType<DrawingProps>, height?: number]
> = {
  pump: [Pump],
  motor: [Motor],
  motorimg: [MotorPicture],
  compressor: [Compressor],
  mixer: [Mixer],
  conveyor: [Conveyor],
  screwconveyor: [ScrewConveyor],
  valve: [Valve],
  ballvalve: [BallValve],
  controlvalve: [ControlValve],
  checkvalve: [CheckValve],
  tank: [Tank, 140],
  overheadtank: [OverheadTank, 140],
  sumptank: [SumpTank, 140],
  silo: [Silo, 140],
  vessel: [Vessel, 140],
  pool: [Pool],
  hx: [HeatExchanger],
  filter: [Filter],
  boiler: [Boiler],
  coolingtower: [CoolingTower],
  chiller: [Chiller],
  instrument: [Instrument],
  solarpanel: [SolarPanel],
  transformer: [Transformer],
  windturbine: [WindTurbine],
};
