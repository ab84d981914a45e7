/** As in index.html. Later the title is that of the open page. */
export const appName = document.title;
