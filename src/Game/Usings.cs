global using Tolmira.Stage;
global using TolmiraKit;
global using TolmiraKit.Actions;
global using TolmiraKit.Utils;
