/** Names the day (5/3) or the hour (07:00) that begins at a time, the same in every language. */
export function bucketLabel(time: number, daily: boolean): string {
  const date = new Date(time);
  return daily
    ? `${date.getDate()}/${date.getMonth() + 1}`
    : `${String(date.getHours()).padStart(2, "0")}:00`;
}
