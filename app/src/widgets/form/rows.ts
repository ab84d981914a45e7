/** With a number that serves as its key while rows are added and removed. */
export type Row<T> = T & { readonly row: number };

// Starts at the time, because a form restored after a restart brings row numbers from the last run.
let rows = Date.now();
export const asRow = <T extends object>(thing: T): Row<T> => ({ ...thing, row: ++rows });
