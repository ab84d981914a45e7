/** One value of a device as it was received: neither transformed nor scaled. */
export interface AppReading {
  readonly value: unknown;
  /** 0 for the value of a command that the device hasn't confirmed. */
  readonly ts: number;
}

interface Command {
  reading: AppReading | undefined;
  isAnswered: boolean;
}

export interface SentCommand {
  /** With what the device's reply says its value is now, if it says so. */
  readonly keep: (reading: AppReading | undefined) => void;
  readonly undo: () => void;
}

/**
 * What is known of one key of one device. The values of commands are laid over the device's report and never
 * written into it: taking one back leaves newer reports and other commands as they are, and the phone's clock
 * is never compared with the server's.
 */
export class Channel {
  #reported: AppReading | undefined;
  /** Oldest first. */
  #commands: Command[] = [];

  get now(): AppReading | undefined {
    return this.#commands.findLast(({ reading }) => reading)?.reading ?? this.#reported;
  }

  report(reading: AppReading) {
    const before = this.#reported;
    const isRepeat = before !== undefined && Object.is(before.value, reading.value);
    if (before && (reading.ts < before.ts || (isRepeat && reading.ts === before.ts))) return;
    this.#reported = reading;
    // A regular report that crosses a command on its way must not make the switch jump back for a moment, nor the
    // report of one command the position that people have wished for since.
    const done = this.#commands.findLastIndex((sent) => Object.is(sent.reading?.value, reading.value));
    this.#commands = isRepeat
      ? this.#commands.filter(({ isAnswered }) => !isAnswered)
      : this.#commands.slice(done < 0 ? this.#commands.length : done + 1);
  }

  command(expected: unknown): SentCommand {
    const reading = expected === undefined ? undefined : { value: expected, ts: 0 };
    const command: Command = { reading, isAnswered: false };
    this.#commands.push(command);
    const undo = () => void (this.#commands = this.#commands.filter((other) => other !== command));
    return {
      undo,
      keep: (answer = reading) => {
        if (!answer) return undo();
        Object.assign(command, { reading: answer, isAnswered: true });
        // What was sent before it has no say any more.
        this.#commands.splice(0, Math.max(0, this.#commands.indexOf(command)));
      },
    };
  }
}
