const address = /^[^@\s]+@[^@\s]+\.[^@\s]+$/;

const piecesOf = (typed: string) => typed.split(",").flatMap((piece) => piece.trim() || []);

/** What was typed between the commas and is no address. */
export const badRecipients = (typed: string): string[] =>
  piecesOf(typed).filter((piece) => !address.test(piece));

/** What is sent of the field. Commas and blanks alone name nobody. */
export const recipientsOf = (typed: string): string | undefined =>
  piecesOf(typed).length > 0 ? typed.trim() : undefined;
