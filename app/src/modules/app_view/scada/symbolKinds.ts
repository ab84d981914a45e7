import { Ks } from "@/config/themes";
import type { AppWidget } from "../design/AppWidget";
import type { KindOf } from "../kinds/catalogue";
import type { StateWords } from "../values/codec";
import { appUnitOf } from "../values/units";

interface SymbolKind {
  /** The words for on and off. A kind without them shows a measurement. */
  readonly words?: StateWords;
  /** Unless the design has its own. */
  readonly color: string;
}

const { success, warning, accent } = Ks.palette;
const water = "#38bdf8";

const machine: SymbolKind = { words: ["run", "stop"], color: success };
const valve: SymbolKind = { words: ["open", "shut"], color: success };
const passage: SymbolKind = { words: ["flow", "idle"], color: water };
const generator: SymbolKind = { words: ["gen", "idle"], color: success };
const basin: SymbolKind = { color: water };

const symbolKinds: Record<KindOf<"symbol">, SymbolKind> = {
  pump: machine,
  motor: machine,
  motorimg: machine,
  compressor: machine,
  conveyor: machine,
  screwconveyor: machine,
  coolingtower: machine,
  mixer: { words: ["mix", "stop"], color: success },
  valve,
  ballvalve: valve,
  controlvalve: valve,
  checkvalve: passage,
  pipe: passage,
  filter: passage,
  hx: passage,
  boiler: { words: ["heating", "idle"], color: "#ff8a4c" },
  chiller: { words: ["cool", "idle"], color: water },
  solarpanel: { ...generator, color: "#6f8bff" },
  windturbine: generator,
  transformer: { words: ["live", "off"], color: warning },
  tank: basin,
  overheadtank: basin,
  sumptank: basin,
  vessel: basin,
  pool: basin,
  silo: { color: "#d9b779" },
  instrument: { color: accent },
  image: { color: accent },
};

export const symbolKindOf = ({ type }: AppWidget): SymbolKind => symbolKinds[type as KindOf<"symbol">];

/** Whether a symbol shows a number. A machine does once it has a unit: a pump's speed, a valve's opening. */
export const symbolMeasures = (widget: AppWidget): boolean =>
  !symbolKindOf(widget).words || appUnitOf(widget) !== "";
