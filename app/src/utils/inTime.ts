export { inTime, isTimeout, timeout } from "@kestrin/client";
