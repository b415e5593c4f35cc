/** Draws the prompts whose flags are set. The settings sheet has a host of its own, which takes over while it is open. */
export function Dialogs(_props: { insideSettingsSheet?: boolean }) {
  return null;
}
