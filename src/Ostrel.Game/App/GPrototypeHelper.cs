/*
 * Builds the pairs of name and class by matching a text table against the types found by
 * reflection. Each table line gives a package and its entries; an entry is looked up by its short
 * class name, and a match yields that name, its tag if it has one, and the full name with
 * underscores. Classes is an iterator, so nothing happens until it is enumerated, and each
 * enumeration scans the assemblies again.
 */
namespace Ostrel.Game.App;

/// <summary>The names by which prototypes know classes: the short one, the full one with "_" for each dot, and for some a tag.</summary>
public static class GPrototypeHelper
{
    /// <summary>A package, then classes of it; a tag stands behind "=".</summary>
    private const string Table = """
        com.velmora.ostrel.render.city BaseScreen CityScreen
        com.velmora.ostrel.render.map MapScreen
        com.velmora.ostrel.render.treasure_hunt TreasureHuntScreen
        com.velmora.ostrel.render.effects EffectsScreen
        com.velmora.ostrel.render.particle.emitter ParticleEmitter ShipTrailParticleEmitter WindshipTrailParticleEmitter SteamSmokeParticleEmitter BoatTrailParticleEmitter
        com.velmora.ostrel.render.particle.emitter BarrelParticleEmitter WaterClickParticleEmitter SteamshipTrailParticleEmitter BuildingIdleParticleEmitter
        com.velmora.ostrel.render.particle.emitter BuildingSmokeParticleEmitter TreasureHuntTrailParticleEmitter ChestWaveParticleEmitter
        com.velmora.ostrel.render.particle.emitter FireworkParticleEmitter FireworkParticleEmitter2
        com.velmora.ostrel.render.particle.module ParticleEmitterModule ShipTrailParticleEmitterModule SteamerSmokeParticleEmitterModule
        com.velmora.ostrel.render.particle.module BoatTrailParticleEmitterModule BarrelParticleEmitterModule WaterClickParticleEmitterModule
        com.velmora.ostrel.render.particle.module BuildingIdleEmitterModule BuildingSmokeEnitterModule ChestWaveParticleEmitterModule
        com.velmora.ostrel.render.particle.module FireworkEmitterModule FireworkEmitterModule2
        com.velmora.ostrel.render.particle.curve WindShipCurve SteamShipSmokeCurve BoatCurve SteamShipTrailCurve TrailCurve
        com.velmora.ostrel.ui.particle.emitter UIParticleEmitter UITrailParticleEmitter
        com.velmora.ostrel.ui.particle.module UITrailParticleEmitterModule
        com.velmora.ostrel.ui.particle.curve UITrailCurve
        com.velmora.ostrel.ui.extended GUI3DSceneSkin G3DSceneComponent GUISpineSkinNew
        com.velmora.ui.devari.resource DevariSpineSkin
        com.devari2d.particles GParticleEmitter=particle_emitter GParticleSystem=particle_system
        com.devari2d.particles.modules GParticleEmitterModule
        com.devari2d.geom GCurve
        com.devari2d.components GComponent GCameraController
        com.devari2d.components.renderable GTexturedQuad GSprite
        com.devari2d.components.renderable.ui GUI
        com.devari2d.node GNode=node
        com.devari2d.postprocess GPostProcess
        com.devari2d.animation GFrameAnimation
        com.devari2d.tween GTweenStep=tweenStep GTweenSequence=tweenSequence
        com.devari2d.tween.interp GFloatInterp=tweenFloat GCurveInterp
        com.devari2d.text GFont GTextureFont
        com.devari2d.textures GTextureAtlas GTextureBase GTexture
        com.devari2d.ui.skin GUISkin GUIParticleSkin GUISpineSkin GUIFontSkin=fontSkin GUITextureSkin=textureSkin GUISkinSheet=skinSheet
        com.devari2d.ui.element GUIElement=element
        com.devari2d.ui.layout GUILayout=layout GUIVerticalLayout=vertical GUIHorizontalLayout=horizontal
        """;

    /// <summary>A name for which this program has no class is left out.</summary>
    public static IEnumerable<KeyValuePair<string, Type>> Classes()
    {
        // The three types only serve to reach their assemblies. A lookup, unlike a dictionary,
        // accepts several types with the same short name and gives an empty sequence for an
        // unknown one, which the check below relies on.
        var classes = new[] { typeof(Engine), typeof(UIFactory), typeof(Game) }
            .SelectMany(static known => known.Assembly.GetTypes())
            .ToLookup(static type => type.Name);
        // Trimming also removes a carriage return at the end of a line, which would otherwise
        // stick to the last name and keep it from matching. A package may fill several lines,
        // since each line is handled by itself.
        foreach (var words in Table.Split('\n', StringSplitOptions.TrimEntries).Select(static line => line.Split(' ')))
        {
            // The first word is the package, so it is skipped here. "GNode=node" splits into the
            // class name and its tag; an entry without "=" gives the class name alone.
            foreach (var names in words.Skip(1).Select(static entry => entry.Split('=')))
            {
                // Only the short name decides the match; the package in the table is not compared
                // with the namespace of the type. If several types share the name, the first in
                // assembly order is taken. Renaming a class without changing the table therefore
                // drops all its names without an error.
                if (classes[names[0]].FirstOrDefault() is not { } type)
                    continue;
                // The line "com.devari2d.node GNode=node" yields GNode, node and
                // com_devari2d_node_GNode, all for the same type.
                foreach (var name in names.Append($"{words[0]}.{names[0]}".Replace('.', '_')))
                    yield return new(name, type);
            }
        }
    }
}
