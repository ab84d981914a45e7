export interface JsonPiece {
  readonly text: string;
  readonly kind?: "name" | "text" | "number" | "word";
}

/** Beyond this many letters, colours would cost more elements than a phone draws in a frame. */
const mostColored = 10_000;

const token = /("(?:[^"\\]|\\.)*":?|-?\d[\d.e+-]*|true|false|null)/;

const kindOf = (text: string) => {
  if (text.startsWith('"')) return text.endsWith(":") ? "name" : "text";
  return /\d/.test(text) ? "number" : "word";
};

/** Splits the result of `laidOutJson` where its colour changes. */
export const jsonPieces = (json: string): JsonPiece[] =>
  json.length > mostColored
    ? [{ text: json }]
    : json.split(token).map((text, place) => (place % 2 === 1 ? { text, kind: kindOf(text) } : { text }));
