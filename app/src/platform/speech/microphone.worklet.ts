// Runs on the audio thread, and passes the microphone's samples on in pieces worth a message.

declare class AudioWorkletProcessor {
  readonly port: MessagePort;
}
declare function registerProcessor(name: string, processor: new () => AudioWorkletProcessor): void;

const pieceLength = 2048;

class Collector extends AudioWorkletProcessor {
  readonly #piece = new Float32Array(pieceLength);
  #filled = 0;

  process(inputs: Float32Array[][]) {
    for (const sample of inputs[0]?.[0] ?? []) {
      this.#piece[this.#filled++] = sample;
      if (this.#filled < pieceLength) continue;
      this.port.postMessage(this.#piece);
      this.#filled = 0;
    }
    return true;
  }
}

registerProcessor("collector", Collector);
