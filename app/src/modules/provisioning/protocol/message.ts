import { PbfReader, PbfWriter } from "pbf";

export type Bytes = Uint8Array<ArrayBuffer>;

/** A protocol-buffer message to send: its values by their field numbers. */
export interface Fields {
  readonly [field: number]: number | boolean | Uint8Array | Fields;
}

const write = (fields: Fields, writer: PbfWriter) => {
  for (const [key, value] of Object.entries(fields) as [string, Fields[number]][]) {
    const field = Number(key);
    // Zero, false and empty bytes are defaults, which aren't sent. An empty message is, because its presence has a
    // meaning.
    if (typeof value !== "object") {
      if (value) writer.writeVarintField(field, Number(value));
    } else if (value instanceof Uint8Array) {
      if (value.length > 0) writer.writeBytesField(field, value);
    } else writer.writeMessage(field, write, value);
  }
};

export const encode = (fields: Fields): Bytes => {
  const writer = new PbfWriter();
  write(fields, writer);
  return writer.finish().slice();
};

const wireType = { varint: 0, bytes: 2 };

/** A received message. A missing field reads as zero or as empty bytes. */
export class Message {
  readonly #numbers = new Map<number, number>();
  readonly #bytes = new Map<number, Uint8Array[]>();

  constructor(bytes: Uint8Array) {
    const reader = new PbfReader(bytes);
    reader.readFields((field) => {
      if (reader.type === wireType.varint) this.#numbers.set(field, reader.readVarint(true));
      else if (reader.type === wireType.bytes)
        this.#bytes.set(field, [...(this.#bytes.get(field) ?? []), reader.readBytes()]);
    }, undefined);
    if (reader.pos !== bytes.length) throw new Error("The device's reply is cut off");
  }

  number(field: number): number {
    return this.#numbers.get(field) ?? 0;
  }

  bytes(field: number): Uint8Array {
    return this.#bytes.get(field)?.at(-1) ?? new Uint8Array();
  }

  /** Throws if it is missing: status 0 means success, so a missing message would pass for a good answer. */
  message(field: number): Message {
    const bytes = this.#bytes.get(field)?.at(-1);
    if (!bytes) throw new Error(`The device's reply lacks field ${field}`);
    return new Message(bytes);
  }

  messages(field: number): Message[] {
    return (this.#bytes.get(field) ?? []).map((bytes) => new Message(bytes));
  }

  /** Returns the message, or throws if the status in this field isn't "success". */
  accepted(field: number): this {
    const status = this.number(field);
    if (status !== 0) throw new Error(`The device refused with status ${status}`);
    return this;
  }
}
