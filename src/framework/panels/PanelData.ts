/**
 * The data that each panel is shown with. A panel declares its own beside its class:
 * `declare module '#src/framework/panels/PanelData' { interface PanelData { mail: MailData } }`.
 * A panel that isn't listed takes anything.
 */
// biome-ignore lint/suspicious/noEmptyInterface: panels add their lines from their own modules
export interface PanelData {}
