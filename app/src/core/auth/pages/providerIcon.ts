/*
 * Turns the logo name that a provider comes with into an icon.
 */
import AppleIcon from "~icons/bxl/apple";
import FacebookIcon from "~icons/bxl/facebook-circle";
import GitHubIcon from "~icons/bxl/github";
import GoogleIcon from "~icons/bxl/google";
import LoginIcon from "~icons/material-symbols/login-rounded";
import type { Icon } from "@/config/themes";

/** By the names that the server gives them. */
const icons = new Map<string | undefined, Icon>([
  ["google-logo", GoogleIcon],
  ["github-logo", GitHubIcon],
  ["facebook-logo", FacebookIcon],
  ["apple-logo", AppleIcon],
]);

/**
 * An unknown name and `undefined` both miss the map and get the general sign-in icon, so callers
 * needn't check the name.
 */
export const providerIcon = (name: string | undefined): Icon => icons.get(name) ?? LoginIcon;
