const levels = ["TRACE", "DEBUG", "INFO", "WARNING", "ERROR", "FATAL"] as const;
type Level = (typeof levels)[number];

const width = Math.max(...levels.map((level) => level.length));
const lowestShown = levels.indexOf("WARNING");

/** The app logger. Only warnings and worse get through, so the console of a healthy app stays empty. */
export class OvLogger {
  debug(message: string) {
    this.#log("DEBUG", message);
  }

  info(message: string) {
    this.#log("INFO", message);
  }

  warn(message: string) {
    this.#log("WARNING", message);
  }

  error(message: string, error?: unknown) {
    this.#log("ERROR", message, error);
  }

  #log(level: Level, message: string, error?: unknown) {
    if (levels.indexOf(level) < lowestShown) return;
    const line = `${level.padEnd(width)} ${message}`;
    if (error === undefined) console.error(line);
    else console.error(line, error);
  }
}
