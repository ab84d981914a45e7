const address = /^[^@\s]+@[^@\s]+\.[^@\s]+$/;

const piecesOf = (typed: string) => typed.split(",").flatMap((piece) => piece.trim() || []);

/** The entries between the commas that aren't addresses. */
export const badRecipients = (typed: string): string[] =>
  piecesOf(typed).filter((piece) => !address.test(piece));

/** The field's value as it is sent. Commas and blanks alone count as empty. */
export const recipientsOf = (typed: string): string | undefined =>
  piecesOf(typed).length > 0 ? typed.trim() : undefined;
