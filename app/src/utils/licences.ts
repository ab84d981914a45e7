const shipped = (file: string) => async () => {
  const reply = await fetch(`/licences/${file}`);
  if (!reply.ok) throw new Error(`No licence at ${file}`);
  return reply.text();
};

/** What the app ships of other people's work, with the terms that must go with it. */
export const licences = [{ packageName: "Roboto", text: shipped("roboto.txt") }] as const;
