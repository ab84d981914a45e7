/** As index.html has it. Later the title is that of the page on screen. */
export const appName = document.title;
